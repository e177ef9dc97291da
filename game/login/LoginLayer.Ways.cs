using GameEngine;
using Hotfix.Game.Modules.Login;
using Hotfix.Game.Sdk;

namespace Hotfix.Game.UI.Login;

/// <summary>Chooses which login buttons are shown.</summary>
public sealed partial class LoginLayer
{
    [GameObject("SafeArea/PlayBtn")]
    public SceneObject BtnPlay = null!;

    [GameObject("SafeArea/AndroidLoginPannel")]
    public SceneObject AndroidOtherLogin = null!;

    /// <summary>No channel shows this panel at present.</summary>
    [GameObject("SafeArea/iOSLoginPannel")]
    public SceneObject IOSOtherLogin = null!;

    [GameObject("SafeArea/GamePlatformLoginPanel")]
    public SceneObject GamePlatformLogin = null!;

    [GameObject("SafeArea/HuaWeiLoginPanel")]
    public SceneObject HuaweiLogin = null!;

    [GameObject("SafeArea/OppoLoginPanel")]
    public SceneObject OppoLogin = null!;

    [GameObject("SafeArea/VivoLoginPanel")]
    public SceneObject VivoLogin = null!;

    [GameObject("SafeArea/XiaomiLoginPanel")]
    public SceneObject XiaomiLogin = null!;

    [GameObject("SafeArea/MeizuLoginPanel")]
    public SceneObject MeizuLogin = null!;

    [GameObject("SafeArea/UWPLoginPanel")]
    public SceneObject UwpLogin = null!;

    [GameObject("SafeArea/MgLoginPanel")]
    public SceneObject MgLogin = null!;

    [GameObject("SafeArea/QuickLoginPanel")]
    public SceneObject QuickLogin = null!;

    /// <summary>The login way that the play button uses.</summary>
    private CLoginWay _loginWay;

    private static ISdkManager Sdk => HotfixApp.Instance().GetSdkManager();

    private void InitLogin()
    {
        ShowNoneWaysLogin();
        if (ChannelDef.IsTAZULogin(Channel))
            OfferChannelLogin();
        else
            OfferGuestLogin();
    }

    /// <summary>
    /// Shows the play button to a player who is still signed in at the channel, and the channel's login button otherwise.
    /// </summary>
    private void OfferChannelLogin()
    {
        Logger.Info("根据渠道名称显示登录方式: {0}", Channel);
        _loginWay = ChannelDef.ChannelNameToLoginWay(Channel);
        if (IsSignedIn(_loginWay))
        {
            Logger.Info("已经登录, channel: {0}, 直接显示开始游戏按钮", Channel);
            ShowPlayLogin();
            return;
        }
        Logger.Info("未登录, channel: {0}", Channel);
        ShowLoginByChannelName(Channel);
    }

    /// <summary>Falls back to the guest login unless the stored third-party login is still valid.</summary>
    private void OfferGuestLogin()
    {
        _loginWay = LoginModule.GetLoginWayInStorage();
        if (IsSignedIn(_loginWay))
        {
            Logger.Info("第三方登录信息有效，只显示一种登陆方式，就是开始游戏");
            ShowPlayLogin();
            return;
        }
        Logger.Info(_loginWay == CLoginWay.GUEST ? "显示两种登陆方式" : "第三方登陆信息无效，显示两种登陆方式");
        _loginWay = CLoginWay.GUEST;
        ShowTwoWaysLogin();
    }

    private static bool IsSignedIn(CLoginWay way) => Sdk.GetCurrentObj(way)?.CheckLogin() == true;

    private void ShowNoneWaysLogin()
    {
        Logger.Info("in ShowNoneWaysLogin........................");
        ShowOnly();
    }

    private void ShowPlayLogin()
    {
        Logger.Info("in ShowPlayLogin........................");
        ShowOnly(BtnPlay);
    }

    private void ShowTwoWaysLogin()
    {
        Logger.Info("in ShowTowWaysLogin........................{0}", BtnPlay);
        ShowOnly(LoginWays.HasAnyService ? [BtnPlay, AndroidOtherLogin] : [BtnPlay]);
    }

    /// <summary>A channel without its own button gets the play button, which signs in the same way.</summary>
    private void ShowLoginByChannelName(string channelName) =>
        ShowOnly(
            channelName switch
            {
                ChannelDef.TapTap => GamePlatformLogin,
                ChannelDef.HuaWei => HuaweiLogin,
                ChannelDef.Oppo => OppoLogin,
                ChannelDef.Vivo => VivoLogin,
                ChannelDef.Xiaomi => XiaomiLogin,
                ChannelDef.Meizu => MeizuLogin,
                ChannelDef.UWP => UwpLogin,
                ChannelDef.Mg => MgLogin,
                ChannelDef.Quick => QuickLogin,
                _ => BtnPlay,
            }
        );

    private void ShowOnly(params SceneObject[] shown)
    {
        SceneObject[] all =
        [
            BtnPlay,
            AndroidOtherLogin,
            IOSOtherLogin,
            GamePlatformLogin,
            HuaweiLogin,
            OppoLogin,
            VivoLogin,
            XiaomiLogin,
            MeizuLogin,
            UwpLogin,
            MgLogin,
            QuickLogin,
        ];
        foreach (var control in all)
            control.Active = shown.Contains(control);
    }
}
