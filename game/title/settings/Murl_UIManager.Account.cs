/*
 * Handles the account dialogs of the settings: registering, logging in, changing name or password,
 * and redeeming a coupon code. AccountTab leads a player with the default name to EnterSignUp,
 * which goes on to the login panel or to NotLogin and the panel for newcomers. Inputs are checked
 * here where a length or a repeated password matters, then Hub.Backend does the work and its
 * callbacks show the outcome. Both ways to log in end in Take, which puts the received profile in
 * place.
 */
using Halvemont.MobileGameBrivor.Backend;

namespace Murl.UI;

/// <summary>The player's account: he gives it a name, changes it, or comes with another.</summary>
public partial class Murl_UIManager
{
    const int Shortest = 3;                                         // characters of names and passwords

    [SceneSet] public SceneObject? NewbiePanel, ChangeNamePanel, SwitchPanel, LoginPanel, PasswordPanel, CouponPanel;
    [SceneSet] public InputField? SignupName, SignupPW1, SignupPW2, newname, LoginUsername, LoginPW1, ChangePW1, ChangePW2, coupon;

    /// <summary>The way to an account, for who has none.</summary>
    [SceneSet] public SceneObject? RegisterButton;

    /// <summary>Who has refused an account is not asked again until the next start; the tab has a button for it.</summary>
    [WorldState] static bool refused;

    /// <summary>
    /// The name asked for in ChangeName; its callbacks read this field and not the input, which may
    /// have been edited meanwhile.
    /// </summary>
    string nn = "";

    static Halvemont.MobileGameBrivor.MaintitleManagerBase? Title => Halvemont.MobileGameBrivor.MaintitleManagerBase.instance.OrNull();
    static string Typed(InputField? field) => field?.Text ?? "";
    /// <summary>
    /// A missing field counts as empty and so as too short; "ab" fails, "abc" passes.
    /// </summary>
    static bool TooShort(params ReadOnlySpan<InputField?> fields)
    {
        foreach (var field in fields)
            if (Typed(field).Length < Shortest) return true;
        return false;
    }

    // Registering

    public void AccountTab()
    {
        if (AccountToggle is not { On: true }) return;
        Log.Info("isOn True");
        if (Me.Username == KQBackendDataUserMe.DefaultUserName && !refused) EnterSignUp();
    }

    public void EnterSignUp() => Hub.PopMessegeFill("已經有Brivor帳號??", () =>
    {
        Hub.PopMessegeFillConfirm("輸入你的Brivor帳號");
        LoginPanel?.SetActive(true);
    }, () =>
    {
        Hub.PopMessegeClear();
        // After the clearing, as NotLogin puts up its own question, which PopMessegeClear would
        // take away again.
        NotLogin();
    });

    public void NotLogin()
    {
        if (Me.onlineUnlocked) return;
        Hub.PopMessegeFill("你尚未綁定帳號，現在綁定?", () =>
        {
            NewbiePanel?.SetActive(true);
            Hub.PopMessegeClear();
        }, () =>
        {
            refused = true;                                         // and he stays: a code needs no account
            Hub.PopMessegeClear();
        });
    }

    public void Signup()
    {
        // Read once, so the later login uses the very name and password that were registered,
        // whatever the fields hold by then.
        var (name, password) = (Typed(SignupName), Typed(SignupPW1));
        if (TooShort(SignupName, SignupPW1)) Hub.PopMessegeFillConfirm($"玩家名稱與密碼長度皆不得少於{Shortest}個字元");
        else if (password != Typed(SignupPW2)) Hub.PopMessegeFillConfirm("密碼不一致，請重新輸入");
        else
        {
            Hub.PopMessegeFillHoldOn();
            // The name is in the profile now: without saving it the login would bring the nameless one back.
            Hub.Backend.ChangeUsernameAndPassword(name, password, () => Hub.Backend.SaveUserData(() =>
            {
                Hub.PopMessegeFill("Brivor帳號綁定成功!");          // until the login has brought the profile: whatever he did before that would be undone
                Hub.Backend.Login(name, password, player =>
                {
                    Take(player);
                    NewbiePanel?.SetActive(false);
                }, reason =>
                {
                    // The registration itself has succeeded and been saved by now; just the login
                    // failed, so the panel closes rather than asking for it again.
                    Hub.PopMessegeFillConfirm("登入失敗:" + reason);
                    NewbiePanel?.SetActive(false);
                    Back();
                }, delegate { });
            }), reason => Hub.PopMessegeFillConfirm("註冊失敗:" + reason));
        }
    }

    void Take(KQBackendDataUserMe player)
    {
        // Set first, so that the title and refresh() meet the new profile and not the old one.
        Hub.UserData = player;
        Title?.AccountChanged();
        Hub.PopMessegeFillConfirm("登入成功!");
        refresh();
    }

    public void CancelSignup() => Hub.PopMessegeFill("未綁定之帳號未來將無法回復，確定離開?", () =>
    {
        Back();
        NewbiePanel?.SetActive(false);
        PasswordPanel?.SetActive(false);
        Hub.PopMessegeClear();
    }, Hub.PopMessegeClear);

    // Another account

    public void login()
    {
        Hub.PopMessegeFillHoldOn();
        Hub.Backend.Login(Typed(LoginUsername), Typed(LoginPW1), player =>
        {
            Take(player);
            LoginPanel?.SetActive(false);
            SwitchPanel?.SetActive(false);
            // Asked after Take, so the request is made with the new profile in place.
            Hub.Backend.CouponRequest(DefaultCouponListener.Instance);
        }, reason =>
        {
            Hub.PopMessegeFillConfirm("登入失敗:" + reason);
            LoginPanel?.SetActive(false);
        }, delegate { });
    }

    // Changing it

    public void NameRefreash()
    {
        Log.Info(Me.Username ?? "");
        newname?.Text = Me.Username ?? "";
    }

    public void ChangeName()
    {
        if (TooShort(newname))
        {
            Hub.PopMessegeFillConfirm($"玩家名稱長度不得少於{Shortest}個字元");
            return;
        }
        nn = Typed(newname);
        Hub.PopMessegeFill($"是否將當前小隊名稱更改為{nn}?", () =>
        {
            Hub.PopMessegeFillHoldOn();
            // The panel closes and the title is redrawn after both steps, the change of name and
            // the save, have come back.
            Hub.Backend.ChangeUsername(nn, () => Hub.Backend.SaveUserData(() =>
            {
                refresh();
                Title?.UpdateAccountView();
                Hub.PopMessegeFillConfirm($"成功更換小隊名稱為{nn}!");
                ChangeNamePanel?.SetActive(false);
            }), reason => Hub.PopMessegeFillConfirm("更換名稱失敗:" + reason));
        }, Hub.PopMessegeClear);
    }

    public void ChangePassword()
    {
        // Length is checked for both fields before they are compared, and the backend is reached
        // only when they agree.
        if (TooShort(ChangePW1, ChangePW2)) Hub.PopMessegeFillConfirm($"密碼長度不得少於{Shortest}個字元");
        else if (Typed(ChangePW1) != Typed(ChangePW2)) Hub.PopMessegeFillConfirm("密碼不一致，請重新輸入");
        else Hub.Backend.ChangePassword(Typed(ChangePW1), Typed(ChangePW2), () =>
        {
            Hub.PopMessegeFillConfirm("更換密碼成功!");
            PasswordPanel?.SetActive(false);
        }, reason =>
        {
            Hub.PopMessegeFillConfirm("更換失敗:" + reason);
            PasswordPanel?.SetActive(false);
        });
    }

    public void Coupon()
    {
        Hub.PopMessegeFillHoldOn();
        // Answer hands out the code from this shared listener, so it must be set before the
        // request.
        DefaultCouponListener.Instance.RequestCode = Typed(coupon);
        Hub.Backend.CouponRequest(new Answer(() => CouponPanel?.SetActive(false)));
    }

    /// <summary>Who has typed a code waits to hear what became of it.</summary>
    sealed class Answer(Action accepted) : ICouponListener, IFailListener
    {
        public string? RequestCode => DefaultCouponListener.Instance.RequestCode;

        public void Success(CouponCallback callback)
        {
            // The default listener deals with the callback itself; this class adds the closing of
            // the panel and the message.
            DefaultCouponListener.Instance.Success(callback);
            accepted();
            Hub.PopMessegeFillConfirm("兌換成功！獎勵已經放進信箱。");
        }

        /// <summary>
        /// The panel stays open, so he can correct the code.
        /// </summary>
        public void Fail(string reason) => Hub.PopMessegeFillConfirm(reason);
    }
}
