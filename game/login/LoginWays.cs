using GameEngine;
using Hotfix.Game.Sdk;

namespace Hotfix.Game.UI.Login;

/// <summary>Offers the third-party logins. After a successful one, the login screen enters the game with that account.</summary>
[Asset("Assets/Bundles/UI/UIView/Login/Prefabs/OtherLoginnDialog.prefab")]
[UIView(UILevel.Window)]
public sealed class LoginWays : UIPanel
{
    private const string CloseAnimationName = "TongYongXiaoShi";

    [Component("/")]
    public Animation Animation = null!;

    private bool _isClosing;

    /// <summary>The title screen offers this panel only when one of its logins has a service.</summary>
    public static bool HasAnyService => Sdk.GetCurrentObj(AppleWay) != null || Sdk.GetCurrentObj(CLoginWay.FACEBOOK) != null;

    /// <summary>The login way of the Apple button, which depends on the channel.</summary>
    public static CLoginWay AppleWay =>
        GameApp.Instance().GetGameConfig().channel == ChannelDef.AppleCn ? CLoginWay.APPLECN : CLoginWay.APPLE;

    private static IUIManager UI => HotfixApp.Instance().GetUIManager();
    private static ISdkManager Sdk => HotfixApp.Instance().GetSdkManager();

    [ComponentEvent("SafeArea/OterLoginPop/Content/Apple", ViewEventType.ButtonClick)]
    public Task AppleLogin()
    {
        EngineLog.Message("点击苹果登录");
        return SignIn(AppleWay, "Apple 登录成功!!!");
    }

    [ComponentEvent("SafeArea/OterLoginPop/Content/FB", ViewEventType.ButtonClick)]
    public Task FacebookLogin() => SignIn(CLoginWay.FACEBOOK, "FaceBook 登录成功!!!");

    [ComponentEvent("SafeArea/OterLoginPop/Close", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnCloseBtnClick() => CloseSelf();

    public async Task CloseSelf()
    {
        if (_isClosing)
            return;
        _isClosing = true;
        await Animation.PlayUntilFinished(CloseAnimationName, GetDestroyCancellationToken());
        Recycle();
    }

    /// <summary>Lets the login services work while a login is pending.</summary>
    private static void SdkUpdate() => Sdk.Update();

    private async Task SignIn(CLoginWay way, string successLog)
    {
        var login = await AskService(way);
        if (this == null)
            return;
        if (login is not { Success: true })
        {
            UI.AddTextNotificationId("ID_LOGIN_LOSE");
            return;
        }
        EngineLog.Message(successLog);
        login.LoginWay = way;
        GameEvents.Dispatch(EventIdDef.ThirdLoginSuccess, login);
        await CloseSelf();
    }

    /// <summary>Returns null when this login way has no service.</summary>
    private async Task<ThirdLoginReturn?> AskService(CLoginWay way)
    {
        if (Sdk.GetCurrentObj(way) is not { } service)
            return null;
        UI.ShowWaitingPanel();
        var timer = AttachTimer(.1f, SdkUpdate, isLooped: true);
        try
        {
            return await service.Login(GetDestroyCancellationToken());
        }
        finally
        {
            timer?.Cancel();
            UI.HideWaitingPanel();
        }
    }
}
