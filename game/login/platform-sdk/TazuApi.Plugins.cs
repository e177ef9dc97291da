/*
 * Turns typed C# calls into plugin calls by name: the methods hand a plugin name, a method name
 * and their arguments to Api, the SDK of the current device. The compiler checks neither name, and
 * an SDK ignores what it does not know, so a misspelled name fails without an error. Methods with
 * a return value give the plugin's answer at once. The void ones only start something, and code
 * that wants the outcome has to listen on GetCallBack.
 */
namespace Tazu;

// All that the plugins can do. Texts named customParams are JSON, or empty.
public static partial class TazuApi
{
    /// <summary>
    /// Login and OnBackPressed send this name too, so a change of its text reaches beyond the
    /// methods below.
    /// </summary>
    public const string PlatformName = "PlatformProxy";
    public const string AppLogProxy = "AppLogProxy";
    public const string AppUtilsName = "AppUtils";
    public const string CrashAgentEx = "CrashAgentEx";
    public const string AdProxy = "AdProxy";

    /// <summary>
    /// Null when the SDK of the device does not know the method. Callers of the other methods that
    /// return text must expect that as well.
    /// </summary>
    public static string? GetAppId() => Api.CallPlugin<string>(PlatformName, "getAppId");

    public static string? GetChannelInfo() => Api.CallPlugin<string>(PlatformName, "getChannelInfo");

    /// <summary>
    /// A null key never reaches the plugin and gives an empty text. For any other key the plugin's
    /// answer is passed on and may be null, so callers have to handle both.
    /// </summary>
    public static string? GetConfig(string? key) => key == null ? "" : Api.CallPlugin<string>(PlatformName, "getConfig", key);

    public static void Logout(string customParams) => Api.CallPlugin(PlatformName, "logout", customParams);

    /// <summary>
    /// The plugin answers with a number: 1 counts as logged in, 0 or less does not. An int cannot
    /// be null, so an SDK without an answer gives 0, which reads as logged out.
    /// </summary>
    public static bool IsAccountLoggedIn() => Api.CallPlugin<int>(PlatformName, "isAccountLoggedIn") > 0;

    /// <summary>A <see cref="UserInfo"/> as JSON.</summary>
    public static string? GetAccountData() => Api.CallPlugin<string>(PlatformName, "getAccountData");

    public static void SwitchAccount(string customParams) => Api.CallPlugin(PlatformName, "switchAccount", customParams);

    public static void OpenUserCenter(string customParams) => Api.CallPlugin(PlatformName, "openUserCenter", customParams);

    public static void SubmitRoleInfo(string customParams) => Api.CallPlugin(PlatformName, "submitRoleInfo", customParams);

    /// <summary>
    /// The object becomes JSON here, so it must not be null. That this returns does not mean that
    /// the player has paid.
    /// </summary>
    public static void Pay(SdkPayInfo payInfo) => Api.CallPlugin(PlatformName, "pay", payInfo.ToJson());

    /// <summary>
    /// The plugin knows this method as "exit", unlike the name used here.
    /// </summary>
    public static void Quit(string customParams) => Api.CallPlugin(PlatformName, "exit", customParams);

    public static void ReleaseSdkResource(string customParams) => Api.CallPlugin(PlatformName, "releaseSdkResource", customParams);

    public static void CheckRate() => Api.CallPlugin(PlatformName, "checkRate");

    public static void OpenRate() => Api.CallPlugin(PlatformName, "openRate");

    public static void OpenAppstoreComment(string appid) => Api.CallPlugin(PlatformName, "openAppstoreComment", appid);

    public static string? GetDeviceId() => Api.CallPlugin<string>(AppUtilsName, "getDeviceId");

    public static string? GetDeviceInfo() => Api.CallPlugin<string>(AppUtilsName, "getDeviceInfo");

    public static bool JoinQQGroup(string key) => Api.CallPlugin<bool>(AppUtilsName, "joinQQGroup", key);

    /// <summary>The answer is a <c>NotchInfoResult</c>.</summary>
    public static void GetSafeArea() => Api.CallPlugin(AppUtilsName, "getSafeArea");

    public static void LogRegister(string customParams) => Api.CallPlugin(AppLogProxy, "logRegister", customParams);

    public static void LogSelectServer(string customParams) => Api.CallPlugin(AppLogProxy, "logSelectServer", customParams);

    public static void LogCreateRole(string customParams) => Api.CallPlugin(AppLogProxy, "logCreateRole", customParams);

    public static void LogRoleLevelUp(string customParams) => Api.CallPlugin(AppLogProxy, "logRoleLevelUp", customParams);

    public static void LogLogin(string customParams) => Api.CallPlugin(AppLogProxy, "logLogin", customParams);

    public static void LogPay(string customParams) => Api.CallPlugin(AppLogProxy, "logPay", customParams);

    /// <summary>
    /// The two texts go out as separate parameters and are told apart by position, so the name must
    /// stay first.
    /// </summary>
    public static void LogEvent(string eventName, string customParams) => Api.CallPlugin(AppLogProxy, "logEvent", eventName, customParams);

    public static void CrashReportSetDeviceId(string value) => Api.CallPlugin(CrashAgentEx, "setDeviceId", value);

    public static void CrashReportSetDeviceModel(string value) => Api.CallPlugin(CrashAgentEx, "setDeviceModel", value);

    public static void CrashReportSetAppVersion(string value) => Api.CallPlugin(CrashAgentEx, "setAppVersion", value);

    public static void CrashReportSetAppChannel(string value) => Api.CallPlugin(CrashAgentEx, "setAppChannel", value);

    public static void InitAd(string customParams) => Api.CallPlugin(AdProxy, "init", customParams);

    public static void LoadAd(string customParams) => Api.CallPlugin(AdProxy, "loadAd", customParams);

    public static void ShowAd(string customParams) => Api.CallPlugin(AdProxy, "showAd", customParams);

    public static void DestroyAd(string customParams) => Api.CallPlugin(AdProxy, "destroyAd", customParams);

    /// <summary>
    /// Read as a number, like isAccountLoggedIn: a device without advertisements answers 0 and is
    /// never ready.
    /// </summary>
    public static bool IsAdReady() => Api.CallPlugin<int>(AdProxy, "isReady") > 0;
}
