/*
 * Checks the typed password, then chains the account change, the save and the success box, each
 * started from the callback of the step before.
 */
namespace Halvemont.MobileGameBrivor.UI;

/// <summary>The form with which an account gets its name; the hub opens it wherever one is needed.</summary>
public class SignUpPageLinker : Component
{
    const int ShortestPassword = 3;

    [SceneSet(Needed = true)] public SceneObject? Root;
    [SceneSet] public InputField? Username, Password, PasswordConfirm;

    public void Confirm()
    {
        // A missing field counts as empty text. Without the confirmation field nothing gets
        // through: a typed password differs from it, and an empty one is too short.
        var (hub, name, password) = (Hub, Username?.Text ?? "", Password?.Text ?? "");
        if (password != (PasswordConfirm?.Text ?? "")) hub.PopMessegeFillConfirm("所輸入的兩欄密碼不同");
        else if (password.Length < ShortestPassword) hub.PopMessegeFillConfirm("密碼請設定三個字元以上，以免過於容易破解");
        else
        {
            hub.PopMessegeFillHoldOn();
            hub.Backend.ChangeUsernameAndPassword(name, password, () => hub.Backend.SaveUserData(() =>
            {
                MaintitleManagerBase.instance?.UpdateAccountView();
                hub.PopMessegeFill("註冊成功！", () =>
                {
                    hub.PopMessegeClear();
                    Root?.SetActive(false);
                });
            }), hub.PopMessegeFillConfirm);
        }
    }
}
