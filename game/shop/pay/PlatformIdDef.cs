namespace Hotfix.Common.Constant;

/// <summary>The ids of the payment platforms, as orders name them.</summary>
public static class PlatformIdDef
{
    public const string Internal = "pelmor";
    public const string Wechat = "wechat";
    public const string Facebook = "facebook";
    public const string Google = "googleplay";
    public const string AppStore = "appstore";
    public const string UWP = "winstore";
    public const string Mg = "winstore";
    public const string Quick = "quick";
}
