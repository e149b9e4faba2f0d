/*
 * Binds the settings page to the backend and to the player's settings. Initialize runs BindAccount
 * and BindFontSize after PreparePages; from then on the handlers read the input fields at the
 * moment of the click and answer through the message box. Apart from that, the two StoryLine
 * methods carry the map's places through Settings as JSON.
 */
using Newtonsoft.Json;

namespace Halvemont.MobileGameBrivor.Maintitle2;

/// <summary>The account and the settings that the title's own page offers.</summary>
public partial class Manager
{
    const string Wait = "出鈔中，請稍候…", StoryLineKey = "CopyStoryLinePosition";

    /// <summary>The widgets of the settings page.</summary>
    [SceneSet]
    public sealed class Config
    {
        [SceneSet] public SceneObject? DataGroup, AttributePrefab;
        [SceneSet] public InputField? Password, PasswordConfirm;
        [SceneSet] public Button? ChangePassword, ResetTutorial;
        [SceneSet] public InputField? LoginUsername, LoginPassword;
        [SceneSet] public Button? Login;
        [SceneSet] public Slider? Quality, TextSize;
        [SceneSet] public Button? Mute;
        [SceneSet] public ChangeUsername ChangeUsername = new();
        [SceneSet] public Button? LogOut;
    }

    [SceneSet]
    public sealed class ChangeUsername
    {
        [SceneSet] public Label? CurrentUsername;
        [SceneSet] public InputField? Username, Password;
        [SceneSet] public Button? Confirm;
    }

    [SceneSet] public Config config = new();

    void BindAccount()
    {
        config.ChangePassword.ResetOnClick(() =>
        {
            // Stands until the backend answers: success and failure both replace it, and the
            // failure handler shows the reason it is given.
            Hub.PopMessegeFill(Wait);
            Hub.Backend.ChangePassword(config.Password?.Text ?? "", config.PasswordConfirm?.Text ?? "", () => Hub.PopMessegeFillConfirm("成功"),
                Hub.PopMessegeFillConfirm);
        });
        config.Login.ResetOnClick(() =>
        {
            Hub.PopMessegeFill(Wait);
            Hub.Backend.Login(config.LoginUsername?.Text ?? "", config.LoginPassword?.Text ?? "", player =>
            {
                // Must come before AccountChanged, which loads the followers and redraws the name
                // for whoever is the player now.
                Hub.UserData = player;
                AccountChanged();
                Hub.PopMessegeFillConfirm("登入成功");
            }, Hub.PopMessegeFillConfirm, delegate { });
        });
        config.ResetTutorial.ResetOnClick(KQMaintitleManager.ResetTutorial);
        config.ChangeUsername.Confirm.ResetOnClick(() =>
        {
            Hub.PopMessegeFill(Wait);
            Hub.Backend.ChangeUsername(config.ChangeUsername.Username?.Text ?? "", () =>
            {
                UpdateAccountView();
                Hub.PopMessegeFillConfirm("變更成功");
            }, Hub.PopMessegeFillConfirm);
        });
        config.ChangeUsername.CurrentUsername.ShowName(Me.Username);
    }

    /// <summary>
    /// The handler is added only after the slider has its stored value, and Clear leaves it the
    /// only one. ApplyFontSize turns tier 0 into size 40, 0.5 into 46 and 1 into 52.
    /// </summary>
    void BindFontSize()
    {
        if (config.TextSize is { } slider)
        {
            slider.Value = Hub.FontTier;
            slider.Changed.Clear();
            slider.Changed.Add(tier =>
            {
                Hub.FontTier = tier;
                ApplyFontSize();
            });
        }
        // Outside the if, so that the stored tier also holds without a slider.
        ApplyFontSize();
    }

    // For who lays the story's way over a new map

    public void CopyStoryLinePosition()
    {
        Settings.Set(StoryLineKey, Json.Write(PageWorldMap.StoryLineLocalPositions.Select(at => new[] { at.X, at.Y, at.Z })));
        Settings.Save();
    }

    public void PasteStoryLinePosition()
    {
        try
        {
            // Entries without exactly three numbers are dropped and the later ones move up. A null
            // result empties the list, but text that cannot be parsed throws before the
            // assignment, so the present places stay.
            PageWorldMap.StoryLineLocalPositions = [.. (Json.Read<float[][]>(Settings.GetText(StoryLineKey)) ?? []).Where(at => at.Length == 3)
                .Select(at => new Vector3(at[0], at[1], at[2]))];
        }
        catch (JsonException error) { Log.Warning($"the copied places cannot be read: {error.Message}"); }
    }
}
