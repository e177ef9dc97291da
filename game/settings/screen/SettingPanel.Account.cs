/*
 * Binds and releases logins of other services, and opens account deletion and the legal pages.
 * InitAccount decides at opening what is visible. The login way in storage is the state that
 * connects the steps: ThirdLogin writes it after a successful binding, and CheckSnsLogin derives
 * the logout buttons from it. Logging out asks first and then runs LogOut, which leaves the
 * service and announces the logout.
 */
using GameEngine;
using Hotfix.Game.Modules.Login;
using Hotfix.Game.Sdk;
using Hotfix.Game.UI.Common.Dialogs;
using Hotfix.Game.UI.Login;

namespace Hotfix.Game.UI.Setting;

// Signing in and out, deleting the account, and the legal links. Each is shown only where the configuration gives it something to do.
public sealed partial class SettingPanel
{
    [GameObject(Page + "/SNSLogin")]
    public SceneObject SNSLoginBtnGroup = null!;

    [GameObject(Page + "/SNSLogout")]
    public SceneObject SNSLogoutBtnGroup = null!;

    [GameObject(Page + "/SNSLogout/ButtonFBLogout")]
    public SceneObject FBLogoutBtn = null!;

    [GameObject(Page + "/SNSLogout/ButtonAppleLogout")]
    public SceneObject AppleLogoutBtn = null!;

    [GameObject(Page + "/SNSLogout/ButtonTAZULogout")]
    public SceneObject TAZULogoutBtn = null!;

    [GameObject(Page + "/ButtonDeleteAccount")]
    public SceneObject ButtonDeleteAccount = null!;

    [GameObject(Page + "/BottomPrivacy/ButtonPrivacyClause")]
    public SceneObject ButtonPrivacyClause = null!;

    [GameObject(Page + "/BottomPrivacy/ButtonPrivacyPolicy")]
    public SceneObject ButtonPrivacyPolicy = null!;

    private static ISdkManager Sdk => HotfixApp.Instance().GetSdkManager();
    private static string Channel => GameApp.Instance().GetGameConfig().channel;
    private static CLoginWay ChannelWay => ChannelDef.ChannelNameToLoginWay(Channel);
    private static string ServiceUrl => Sdk.GetStringValue("privacy", "serviceUrl");
    private static string PrivacyUrl => Sdk.GetStringValue("privacy", "privacyUrl");

    [ComponentEvent(Page + "/SNSLogin/ButtonFB", ViewEventType.ButtonClick)]
    public Task OnButtonFbClick() => ThirdLogin(CLoginWay.FACEBOOK);

    [ComponentEvent(Page + "/SNSLogin/ButtonApple", ViewEventType.ButtonClick)]
    public Task OnAppleBtnClick() => ThirdLogin(LoginWays.AppleWay);

    [ComponentEvent(Page + "/SNSLogout/ButtonFBLogout", ViewEventType.ButtonClick)]
    public Task OnButtonFbLogoutClick() => SnsLogoutClick(CLoginWay.FACEBOOK);

    [ComponentEvent(Page + "/SNSLogout/ButtonAppleLogout", ViewEventType.ButtonClick)]
    public Task OnButtonAppleLogoutClick() => SnsLogoutClick(LoginWays.AppleWay);

    /// <summary>
    /// Logs out of the channel's own service, the same one whose presence CheckSnsLogin tests for
    /// this button.
    /// </summary>
    [ComponentEvent(Page + "/SNSLogout/ButtonTAZULogout", ViewEventType.ButtonClick)]
    public Task OnButtonTAZULogoutClick() => SnsLogoutClick(ChannelWay);

    [ComponentEvent(Page + "/BottomPrivacy/ButtonPrivacyClause", ViewEventType.ButtonClick)]
    public void OnBtnPrivacyClauseClick() => Links.Open(ServiceUrl);

    [ComponentEvent(Page + "/BottomPrivacy/ButtonPrivacyPolicy", ViewEventType.ButtonClick)]
    public void OnBtnPrivacyPolicyClick() => Links.Open(PrivacyUrl);

    [ComponentEvent(Page + "/ButtonDeleteAccount", ViewEventType.ButtonClick)]
    public Task OnButtonDeleteAccountClicked() => CreateTopView<AccountDeletionConfirmDialog>(GetDestroyCancellationToken());

    /// <summary>Binds an account of another service to this player.</summary>
    public async Task ThirdLogin(CLoginWay way)
    {
        var service = Sdk.GetCurrentObj(way);
        // Started before Login is awaited, so that Sdk.Update keeps running every 0.1 seconds
        // during the wait.
        if (service != null)
            AttachTimer(.1f, Sdk.Update, isLooped: true);
        // A missing service and a failed login end alike, with a notice and no binding. The null
        // test comes first, so Login is not called without a service.
        if (service == null || await service.Login(GetDestroyCancellationToken()) is not { Success: true } account)
        {
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_LOGIN_LOSE");
            return;
        }
        var login = GetModule<LoginModule>();
        if (!(await login.BindPlatform(account.Appid, account.UserId, account.Token, way)).Ok)
        {
            // The service has signed in by now, but the player is not bound to the account, so
            // that login is taken back.
            service.LoginOut();
            return;
        }
        // Reached only with a bound account. The way must be stored before CheckSnsLogin, which
        // reads it back from storage.
        login.SetThirdUserId(account.UserId);
        LoginModule.SetLoginWayInStorage(way);
        // The panel may have gone during the awaits. The login is stored all the same, but the
        // buttons may be touched only while the object exists.
        if (Object != null)
            CheckSnsLogin();
    }

    private void InitAccount()
    {
        CheckSnsLogin();
        // Only this one channel offers the deletion.
        ButtonDeleteAccount.Active = Channel == ChannelDef.AppleCn;
        (ButtonPrivacyClause.Active, ButtonPrivacyPolicy.Active) = (Links.CanOpen(ServiceUrl), Links.CanOpen(PrivacyUrl));
    }

    /// <summary>
    /// Works from the stored login way alone, so it has to run again whenever that changes while
    /// the panel is open.
    /// </summary>
    private void CheckSnsLogin()
    {
        var way = LoginModule.GetLoginWayInStorage();
        Logger.Info(LogTagDef.UI, "CheckSnsLogin - loginWay: {0}", way);
        // Needs both the stored way and an available service: with APPLECN stored but no Apple
        // service, the button stays hidden.
        AppleLogoutBtn.Active = way == CLoginWay.APPLECN && Sdk.GetCurrentObj(LoginWays.AppleWay) != null;
        TAZULogoutBtn.Active = ChannelDef.IsTAZULogin(LoginModule.GetChannelNameByWay(way)) && Sdk.GetCurrentObj(ChannelWay) != null;
        // Read back from the two buttons, so it must follow them. With both hidden, the whole
        // group goes too.
        SNSLogoutBtnGroup.Active = AppleLogoutBtn.Active || TAZULogoutBtn.Active;
        // These two are hidden whatever the stored way is.
        SNSLoginBtnGroup.Active = FBLogoutBtn.Active = false;
    }

    private async Task SnsLogoutClick(CLoginWay way)
    {
        var question = new DialogContext(
            LocalizationUtils.GetLocalizedText("ID_DIALOG_TITLE_TIPS"),
            LocalizationUtils.GetLocalizedText("ID_DIALOG_CONTENT_TEXT_LOGOUT")
        );
        var dialog = await CreateTopView<SimpleDialogPanel>(GetDestroyCancellationToken(), question);
        // Nothing is logged out until the green button is pressed; without a dialog there is
        // nothing to listen to.
        dialog?.SetGreenButtonClickListener(() => LogOut(way));
    }

    /// <summary>Quits, because only a new start leads to the title screen. Two channels ask that the game keeps running.</summary>
    private static bool LogOut(CLoginWay way)
    {
        // Without a service nothing happens: no event is sent and the game goes on.
        if (Sdk.GetCurrentObj(way) is not { } service)
            return false;
        service.LoginOut();
        // Dispatched ahead of Quit, so that the logout is announced before the program is told to
        // end.
        GameEvents.Dispatch(EventIdDef.UserLogout);
        if (LoginModule.GetLoginWayInStorage() is not (CLoginWay.OPPO or CLoginWay.VIVO))
            ApplicationUtils.Quit();
        return true;
    }
}
