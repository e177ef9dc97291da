using GameEngine;
using Hotfix.Engine.State;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Login;
using Hotfix.Game.Sdk;
using Hotfix.Game.States;
using Hotfix.Game.UI.Common.Dialogs;

namespace Hotfix.Game.UI.Login;

/// <summary>The login flow: signs in, enters the game and changes to the home state.</summary>
public sealed partial class LoginLayer
{
    /// <summary>Only one login runs at a time; the buttons do nothing meanwhile.</summary>
    private bool _isLogining;

    private static LoginModule Login => GetModule<LoginModule>();

    /// <summary>The loading panel stays open after the login, while the scene loads.</summary>
    [ComponentEvent("SafeArea/PlayBtn", ViewEventType.ButtonClick)]
    public Task PlayGameBtnClick() =>
        RunExclusive(async () =>
        {
            if (!ValidateAndAlertPrivacyReadState())
                return;
            UI.ShowLoadingPanel(isLogin: true);
            UI.SetWaitingEnable(false);
            bool hasArrived = false;
            try
            {
                hasArrived = _loginWay == CLoginWay.GUEST ? await GuestLoginPlay() : await ThirdPartyLoginBtnClick(_loginWay);
            }
            finally
            {
                if (!hasArrived && this != null)
                    EnterSceneError();
            }
        });

    [ComponentEvent("SafeArea/GamePlatformLoginPanel/GamePlatformLogin", ViewEventType.ButtonClick)]
    public Task GamePlatformLoginClick() => SignIn(CLoginWay.TAPTAP, "GamePlatformLogin");

    [ComponentEvent("SafeArea/HuaWeiLoginPanel/HuaWeiLogin", ViewEventType.ButtonClick)]
    public Task HuaWeiLoginClick() => SignIn(CLoginWay.HUAWEI, "HuaWeiLogin");

    [ComponentEvent("SafeArea/OppoLoginPanel/OppoLogin", ViewEventType.ButtonClick)]
    public Task OppoLoginClick() => SignIn(CLoginWay.OPPO, "OppoLogin");

    [ComponentEvent("SafeArea/VivoLoginPanel/VivoLogin", ViewEventType.ButtonClick)]
    public Task VivoLoginClick() => SignIn(CLoginWay.VIVO, "VivoLogin");

    [ComponentEvent("SafeArea/XiaomiLoginPanel/XiaomiLogin", ViewEventType.ButtonClick)]
    public Task XiaomiLoginClick() => SignIn(CLoginWay.XIAOMI, "XiaomiLogin");

    [ComponentEvent("SafeArea/MeizuLoginPanel/MeizuLogin", ViewEventType.ButtonClick)]
    public Task MeizuLoginClick() => SignIn(CLoginWay.MEIZU, "MeizuLogin");

    [ComponentEvent("SafeArea/UWPLoginPanel/UWPLogin", ViewEventType.ButtonClick)]
    public Task UWPLoginClick() => SignIn(CLoginWay.UWP, "UWPLogin");

    [ComponentEvent("SafeArea/MgLoginPanel/MgLogin", ViewEventType.ButtonClick)]
    public Task MgLoginClick() => SignIn(CLoginWay.MG, "MgLogin");

    [ComponentEvent("SafeArea/QuickLoginPanel/QuickLogin", ViewEventType.ButtonClick)]
    public Task QuickLoginClick() => SignIn(CLoginWay.QUICK, "QuickLogin");

    [ComponentEvent("SafeArea/AndroidLoginPannel/OtherLogin", ViewEventType.ButtonClick)]
    public Task OnOtherClick() => OpenLoginWays("OnOtherLoginWay Open");

    [ComponentEvent("SafeArea/iOSLoginPannel/OtherLogin", ViewEventType.ButtonClick)]
    public Task IOSOnOtherClick() => OpenLoginWays("iOSOnOtherClick Open");

    [ComponentEvent("SafeArea/iOSLoginPannel/AppleLogin", ViewEventType.ButtonClick)]
    public Task AppleLoginClick() => SignIn(LoginWays.AppleWay, "appleLogin");

    /// <summary>Continues the login after the player has signed in on the <see cref="LoginWays"/> panel.</summary>
    [Event(EventIdDef.ThirdLoginSuccess)]
    public async Task ThirdLoginSuccess(IEvent e)
    {
        ShowPlayLogin();
        if (!e.TryGetContext<ThirdLoginReturn>(out var login))
            return;
        _loginWay = login.LoginWay;
        await RunExclusive(() => ThirdPartyLogin(login.LoginWay, login.UserId, login.Token, login.Appid));
    }

    /// <summary>Lets the login services work while a login is pending.</summary>
    private static void SdkUpdate() => Sdk.Update();

    private Task OpenLoginWays(string message)
    {
        Logger.Info(LogTagDef.View, message);
        return RunExclusive(() => View.CreateTopView<LoginWays>(GetDestroyCancellationToken()));
    }

    private async Task RunExclusive(Func<Task> login)
    {
        if (_isLogining)
            return;
        _isLogining = true;
        try
        {
            await login();
        }
        finally
        {
            _isLogining = false;
        }
    }

    private Task SignIn(CLoginWay way, string message)
    {
        Logger.Info(LogTagDef.View, message);
        return RunExclusive(() => ThirdPartyLoginBtnClick(way));
    }

    private async Task<bool> GuestLoginPlay()
    {
        Logger.Info("调用游客登录 isLogining: {0}", _isLogining);
        return await Succeeds(Login.PlatformGetGameServer())
            && await Succeeds(Login.GameServerGuestLogin(InputField.Text))
            && await EnterGame(CLoginWay.GUEST);
    }

    /// <summary>Signs in at the third-party service, then at the game server with that account.</summary>
    private async Task<bool> ThirdPartyLoginBtnClick(CLoginWay way)
    {
        if (!ValidateAndAlertPrivacyReadState())
            return false;
        Logger.Info("调用第三方登录: {0}", way);
        if (Sdk.GetCurrentObj(way) is not { } service)
        {
            Logger.Info("Error Login in GetCurrentObj");
            UI.AddTextNotificationId("ID_LOGIN_LOSE");
            return false;
        }
        var timer = AttachTimer(.1f, SdkUpdate, isLooped: true);
        var login = await service.Login(GetDestroyCancellationToken());
        timer?.Cancel();
        if (login.Success)
            return await ThirdPartyLogin(way, login.UserId, login.Token, login.Appid);
        Logger.Info("Error Login in obj.Login");
        if (!login.IsProcess && this != null)
            UI.AddTextNotificationId("ID_LOGIN_LOSE");
        return false;
    }

    private async Task<bool> ThirdPartyLogin(CLoginWay way, string uid, string token, string appid)
    {
        Logger.Info("第三方登录成功，服务器校验 isLogin: {0}", _isLogining);
        if (!await Succeeds(Login.PlatformGetGameServer()))
            return false;
        var login = Login.ThridLogin(InputField.Text, uid, token, appid, way);
        if (!(await login).Ok && this != null)
            OfferGuestAfterRefusal(way);
        if (!await Succeeds(login))
            return false;
        Login.SetThirdUserId(uid);
        return await EnterGame(way);
    }

    /// <summary>Two channels require that their players stay signed in at the SDK.</summary>
    private void OfferGuestAfterRefusal(CLoginWay way)
    {
        if (Channel is not (ChannelDef.Oppo or ChannelDef.Vivo))
            Sdk.GetCurrentObj(way)?.LoginOut();
        LoginModule.SetLoginWayInStorage(CLoginWay.GUEST);
        InitLogin();
    }

    private async Task<bool> EnterGame(CLoginWay way)
    {
        if (!await Succeeds(GetModule<SceneModule>().EnterScene(SceneDef.MainSceneId)))
            return false;
        LoginModule.SetLoginWayInStorage(way);
        HotfixApp.Instance().GetGameStateManager().ChangeState(GameStateName.HomeState, new HomeStateContext(SceneDef.MainSceneId));
        return true;
    }

    /// <summary>Awaits one login step. It fails silently when this screen has closed meanwhile.</summary>
    private async Task<bool> Succeeds(Task<Response> step)
    {
        var response = await step;
        if (this == null)
            return false;
        if (response.Ok)
            return true;
        await EnterSceneLogError(response);
        return false;
    }

    private static void EnterSceneError() => QuitDialog.Show("ID_200005");

    /// <summary>Logs a failed step and shows its message, if it has one, in the quit dialog.</summary>
    private async Task EnterSceneLogError(Response response)
    {
        Logger.Error(
            LogTagDef.View,
            "Enter Scene Field, Uid:{0} Code:{1} NetworkOk:{2}",
            HotfixApp.Instance().GetNetworkManager().GetPlayerUID(),
            response.RespRet,
            response.NetworkOk
        );
        if (response.RespCode.Length > 0)
        {
            QuitDialog.Show(response.RespCode);
            await Wait.Until(static () => MessageDialogHigh.IsOpen, GetDestroyCancellationToken());
        }
    }
}
