namespace Tazu;

/// <summary>The numbers by which the store's native library knows the SDK's functions.</summary>
public enum FunctionIds
{
    Login = 1,
    Logout = 2,
    Isaccountloggedin = 3,
    Getaccountdata = 4,
    Submitroleinfo = 5,
    AdInit = 6,
    AdLoadAd = 7,
    AdShowAd = 8,
    AdDestroyAd = 9,
    AdIsReady = 10,
    Pay = 11,
    CheckIsRate = 12,
    OpenRateWindow = 13,
}

/// <summary>The backend for a Windows store host. It only receives messages; every call returns the default value.</summary>
public sealed class TazuUWPApi : ITazuApi
{
    private readonly TazuCallBack _callBack = TazuApi.GetCallBack();

    /// <summary>The native function of each "plugin_method".</summary>
    public static IReadOnlyDictionary<string, FunctionIds> FuncMap { get; } =
        new Dictionary<string, FunctionIds>
        {
            ["PlatformProxy_login"] = FunctionIds.Login,
            ["PlatformProxy_logout"] = FunctionIds.Logout,
            ["PlatformProxy_isAccountLoggedIn"] = FunctionIds.Isaccountloggedin,
            ["PlatformProxy_getAccountData"] = FunctionIds.Getaccountdata,
            ["PlatformProxy_submitRoleInfo"] = FunctionIds.Submitroleinfo,
            ["PlatformProxy_pay"] = FunctionIds.Pay,
            ["PlatformProxy_checkRate"] = FunctionIds.CheckIsRate,
            ["PlatformProxy_openRate"] = FunctionIds.OpenRateWindow,
            ["AdProxy_init"] = FunctionIds.AdInit,
            ["AdProxy_loadAd"] = FunctionIds.AdLoadAd,
            ["AdProxy_showAd"] = FunctionIds.AdShowAd,
            ["AdProxy_destroyAd"] = FunctionIds.AdDestroyAd,
            ["AdProxy_isReady"] = FunctionIds.AdIsReady,
        };

    public void CallPlugin(string pluginName, string methodName, params object?[] parameters) { }

    public T? CallPlugin<T>(string pluginName, string methodName, params object?[] parameters) => default;

    /// <summary>The host calls this from any thread. The message reaches the listeners as a result in the next frame.</summary>
    public void OnNativeMessage(int messageId, string? text) => _callBack.Enqueue(new TazuCallBackRetMsg(messageId, text).ToString());
}
