namespace Hotfix.Common.Constant;

/// <summary>The login way as it is stored on the device.</summary>
public static class LoginDef
{
    public const string LoginWayKey = "LoginWayKey";
    public const string GuestWay = "guest";
    public const string FbWay = "facebook";
    public const string AppleWay = "apple";
    public const string TapTapWay = "taptap";
    public const string HuaWeiWay = "huawei";
    public const string OppoWay = "oppo";
    public const string VivoWay = "vivo";
    public const string AppleCnWay = "applecn";
    public const string XiaomiWay = "xiaomi";
    public const string MeizuWay = "meizu";
    public const string YybWay = "yyb";
    public const string UWPWay = "UWP";
    public const string MgWay = "mg";
    public const string QuickWay = "quick";
}
