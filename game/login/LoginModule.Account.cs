using GameEngine;

namespace Hotfix.Game.Modules.Login;

/// <summary>The current account, and the login data that the device stores for the next start.</summary>
public sealed partial class LoginModule
{
    public const string PrefsKeyName = "MachineCode";

    /// <summary>For each login way: its stored value, its channel name in analytics, and its platform name on the game server.</summary>
    private static readonly Dictionary<CLoginWay, (string Stored, string Channel, string Platform)> _ways = new()
    {
        [CLoginWay.GUEST] = (LoginDef.GuestWay, ChannelDef.Guest, ""),
        [CLoginWay.FACEBOOK] = (LoginDef.FbWay, ChannelDef.Facebook, "facebook"),
        [CLoginWay.APPLE] = (LoginDef.AppleWay, ChannelDef.Apple, "appstore"),
        [CLoginWay.TAPTAP] = (LoginDef.TapTapWay, ChannelDef.TapTap, "taptap"),
        [CLoginWay.HUAWEI] = (LoginDef.HuaWeiWay, ChannelDef.HuaWei, "huawei"),
        [CLoginWay.OPPO] = (LoginDef.OppoWay, ChannelDef.Oppo, "oppo"),
        [CLoginWay.VIVO] = (LoginDef.VivoWay, ChannelDef.Vivo, "vivo"),
        [CLoginWay.APPLECN] = (LoginDef.AppleCnWay, ChannelDef.AppleCn, "appstore"),
        [CLoginWay.XIAOMI] = (LoginDef.XiaomiWay, ChannelDef.Xiaomi, "xiaomi"),
        [CLoginWay.MEIZU] = (LoginDef.MeizuWay, ChannelDef.Meizu, "meizu"),
        [CLoginWay.YYB] = (LoginDef.YybWay, ChannelDef.Yyb, "yyb"),
        [CLoginWay.UWP] = (LoginDef.UWPWay, ChannelDef.UWP, "winstore"),
        [CLoginWay.MG] = (LoginDef.MgWay, ChannelDef.Mg, "winstore"),
        [CLoginWay.QUICK] = (LoginDef.QuickWay, ChannelDef.Quick, "quick"),
    };

    private bool _isBindThird;
    private string _thirdUserId = "",
        _accountId = "",
        _accountGameSession = "",
        _appId = "",
        _platformId = "";

    /// <summary>Returns the machine code. It is a guest's only credential, so it must never be logged.</summary>
    public static string GetLoginInfo() =>
        PlayerPrefsUtils.GetString(PrefsKeyName) is { Length: > 0 } stored ? stored : GameLoop.Current.Device.Id;

    public static void SaveLoginInfo(string machineCode)
    {
        PlayerPrefsUtils.SetString(PrefsKeyName, machineCode);
        PlayerPrefsUtils.Save();
    }

    /// <summary>Returns the guest way when the stored value is missing or unknown.</summary>
    public static CLoginWay GetLoginWayInStorage()
    {
        string stored = PlayerPrefsUtils.GetString(LoginDef.LoginWayKey);
        return _ways.FirstOrDefault(way => way.Value.Stored == stored).Key;
    }

    public static void SetLoginWayInStorage(CLoginWay way)
    {
        Logger.Info(LogTagDef.Game, "Set login way: {0}", way);
        PlayerPrefsUtils.SetString(LoginDef.LoginWayKey, _ways.TryGetValue(way, out var names) ? names.Stored : LoginDef.GuestWay);
        PlayerPrefsUtils.Save();
    }

    public static string GetChannelNameByWay(CLoginWay way) => _ways.TryGetValue(way, out var names) ? names.Channel : "";

    public string GetLoginChannelName() => GetChannelNameByWay(GetLoginWayInStorage());

    public string GetPlatformName(CLoginWay way) => _ways.TryGetValue(way, out var names) ? names.Platform : "";

    /// <summary>Returns the player's account id at the service of the stored login way.</summary>
    public string GetCurrentAccountId() => GetLoginWayInStorage() == CLoginWay.GUEST ? _accountId : _thirdUserId;

    /// <summary>Whether a third-party account is bound to this player.</summary>
    public bool IsThirdLogin() => _isBindThird;

    public void SetThirdLogin(bool isBound) => _isBindThird = isBound;

    public string GetThirdUserId() => _thirdUserId;

    public void SetThirdUserId(string userId) => _thirdUserId = userId;

    public string GetAccountId() => _accountId;

    // These two describe the account that was bound last.
    public string GetLoginPlatformName() => _platformId;

    public string GetLoginAppId() => _appId;
}
