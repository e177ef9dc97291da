/*
 * Turns each SDK operation into a call by plugin and method name, which CallPlugin passes to the
 * backend in Api. Operations that return a value get the backend's answer at once, or null, 0 or
 * false when it has none. The others return nothing; a result, if the backend sends one, goes
 * through the callback component, where OnTazuCallBack hears it first. Backends match the names as
 * text, so a misspelt name still compiles and is noticed only when the call has no effect.
 */
using System.Runtime.CompilerServices;
using GameEngine;

namespace Tazu;

// The operations of the SDK's plugins. Arguments named customParams are JSON or empty.
public static partial class TazuApi
{
    /// <summary>
    /// This value is also the first half of keys in TazuUWPApi.FuncMap, such as
    /// "PlatformProxy_login", and the Android backend appends it to its package prefix. Change them
    /// together.
    /// </summary>
    public const string PlatformName = "PlatformProxy";
    public const string AppLogProxy = "AppLogProxy";
    public const string AppUtilsName = "AppUtils";
    public const string CrashAgentEx = "CrashAgentEx";
    public const string AdProxy = "AdProxy";

    public static string? GetAppId() => CallPlugin<string>(PlatformName, "getAppId");

    public static string? GetChannelInfo() => CallPlugin<string>(PlatformName, "getChannelInfo");

    /// <summary>
    /// A null key gives an empty text without reaching the backend, while a key that the backend
    /// does not answer gives null.
    /// </summary>
    public static string? GetConfig(string? key) => key == null ? "" : CallPlugin<string>(PlatformName, "getConfig", key);

    public static void Logout(string customParams) => CallPlugin(PlatformName, "logout", customParams);

    /// <summary>
    /// The plugin is asked for an int, and a number above 0 means yes. A backend without an answer
    /// gives 0, which reads as not logged in.
    /// </summary>
    public static bool IsAccountLoggedIn() => CallPlugin<int>(PlatformName, "isAccountLoggedIn") > 0;

    /// <summary>A <see cref="UserInfo"/> as JSON.</summary>
    public static string? GetAccountData() => CallPlugin<string>(PlatformName, "getAccountData");

    public static void SwitchAccount(string customParams) => CallPlugin(PlatformName, "switchAccount", customParams);

    public static void OpenUserCenter(string customParams) => CallPlugin(PlatformName, "openUserCenter", customParams);

    public static void SubmitRoleInfo(string customParams) => CallPlugin(PlatformName, "submitRoleInfo", customParams);

    /// <summary>
    /// The desktop backend sends PaySuccess before this returns, so listeners have to be registered
    /// before the call.
    /// </summary>
    public static void Pay(SdkPayInfo payInfo) => CallPlugin(PlatformName, "pay", payInfo.ToJson());

    /// <summary>
    /// The game does not end here but in OnTazuCallBack, when an exit code comes back.
    /// </summary>
    public static void Quit(string customParams) => CallPlugin(PlatformName, "exit", customParams);

    public static void ReleaseSdkResource(string customParams) => CallPlugin(PlatformName, "releaseSdkResource", customParams);

    public static void CheckRate() => CallPlugin(PlatformName, "checkRate");

    public static void OpenRate() => CallPlugin(PlatformName, "openRate");

    public static void OpenAppstoreComment(string appid) => CallPlugin(PlatformName, "openAppstoreComment", appid);

    public static string? GetDeviceId() => CallPlugin<string>(AppUtilsName, "getDeviceId");

    public static string? GetDeviceInfo() => CallPlugin<string>(AppUtilsName, "getDeviceInfo");

    public static bool JoinQQGroup(string key) => CallPlugin<bool>(AppUtilsName, "joinQQGroup", key);

    /// <summary>The result arrives as a <c>NotchInfoResult</c> callback.</summary>
    public static void GetSafeArea() => CallPlugin(AppUtilsName, "getSafeArea");

    public static void LogRegister(string customParams) => CallPlugin(AppLogProxy, "logRegister", customParams);

    public static void LogSelectServer(string customParams) => CallPlugin(AppLogProxy, "logSelectServer", customParams);

    public static void LogCreateRole(string customParams) => CallPlugin(AppLogProxy, "logCreateRole", customParams);

    public static void LogRoleLevelUp(string customParams) => CallPlugin(AppLogProxy, "logRoleLevelUp", customParams);

    public static void LogLogin(string customParams) => CallPlugin(AppLogProxy, "logLogin", customParams);

    public static void LogPay(string customParams) => CallPlugin(AppLogProxy, "logPay", customParams);

    /// <summary>
    /// The event name must stay the first argument, because the desktop backend logs parameters[0].
    /// </summary>
    public static void LogEvent(string eventName, string customParams) => CallPlugin(AppLogProxy, "logEvent", eventName, customParams);

    public static void CrashReportSetDeviceId(string value) => CallPlugin(CrashAgentEx, "setDeviceId", value);

    public static void CrashReportSetDeviceModel(string value) => CallPlugin(CrashAgentEx, "setDeviceModel", value);

    public static void CrashReportSetAppVersion(string value) => CallPlugin(CrashAgentEx, "setAppVersion", value);

    public static void CrashReportSetAppChannel(string value) => CallPlugin(CrashAgentEx, "setAppChannel", value);

    public static void InitAd(string customParams) => CallAdProxy("init", customParams);

    public static void LoadAd(string customParams) => CallAdProxy("loadAd", customParams);

    public static void ShowAd(string customParams) => CallAdProxy("showAd", customParams);

    public static void DestroyAd(string customParams) => CallAdProxy("destroyAd", customParams);

    /// <summary>
    /// This needs a return value, which CallAdProxy does not give, so it logs and calls the plugin
    /// itself.
    /// </summary>
    public static bool IsAdReady()
    {
        EngineLog.Message("TazuApi::IsAdReady");
        return CallPlugin<int>(AdProxy, "isReady") > 0;
    }

    /// <summary>
    /// The compiler fills in operation with the name of the calling method, so InitAd logs
    /// "TazuApi::InitAd" while the plugin receives "init". Callers must leave that argument out.
    /// </summary>
    private static void CallAdProxy(string methodName, string customParams, [CallerMemberName] string operation = "")
    {
        EngineLog.Message($"TazuApi::{operation} - {customParams}");
        CallPlugin(AdProxy, methodName, customParams);
    }
}
