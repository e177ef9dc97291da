namespace Hotfix.Common.Constant;

/// <summary>The stores through which a build reaches its players, as the configuration names them.</summary>
public static class ChannelDef
{
    public const string Guest = "guest";
    public const string Facebook = "facebook";
    public const string Apple = "AppStore";
    public const string TapTap = "taptap";
    public const string HuaWei = "huawei";
    public const string Oppo = "oppo";
    public const string Vivo = "vivo";
    public const string AppleCn = "AppStoreCN";
    public const string Xiaomi = "xiaomi";
    public const string Meizu = "meizu";
    public const string Yyb = "yyb";
    public const string UWP = "UWP";
    public const string Mg = "mg";
    public const string Quick = "quick";

    /// <summary>The channels whose players sign in through the platform SDK.</summary>
    private static readonly Dictionary<string, CLoginWay> _sdkChannels = new()
    {
        [TapTap] = CLoginWay.TAPTAP,
        [HuaWei] = CLoginWay.HUAWEI,
        [Oppo] = CLoginWay.OPPO,
        [Vivo] = CLoginWay.VIVO,
        [Xiaomi] = CLoginWay.XIAOMI,
        [Meizu] = CLoginWay.MEIZU,
        [Yyb] = CLoginWay.YYB,
        [UWP] = CLoginWay.UWP,
        [Mg] = CLoginWay.MG,
        [Quick] = CLoginWay.QUICK,
    };

    public static bool IsTAZULogin(string channelName) => _sdkChannels.ContainsKey(channelName);

    /// <summary>Returns GUEST for a channel without an SDK login.</summary>
    public static CLoginWay ChannelNameToLoginWay(string channelName) => _sdkChannels.GetValueOrDefault(channelName, CLoginWay.GUEST);
}
