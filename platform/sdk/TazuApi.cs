using GameEngine;

namespace Tazu;

/// <summary>
/// The facade of the platform SDK. Plugins are called by name, and their results arrive later through <see cref="GetCallBack"/>.
/// </summary>
public static partial class TazuApi
{
    private static TazuCallBack? _callBack;

    /// <summary>The account that the player switched to inside the SDK. The next login returns it.</summary>
    private static UserInfo? _userInfo;

    /// <summary>The backend of this platform.</summary>
    public static ITazuApi Api { get; set; } = new TazuWindowsApi(null);

    /// <summary>The back-key component, which is created together with the callback component.</summary>
    public static TazuInvoker? Invoker { get; private set; }

    public static void CallPlugin(string pluginName, string methodName, params object?[] parameters) =>
        Api.CallPlugin(pluginName, methodName, parameters);

    public static T? CallPlugin<T>(string pluginName, string methodName, params object?[] parameters) =>
        Api.CallPlugin<T>(pluginName, methodName, parameters);

    /// <summary>Returns the callback component, which is created at first use. This class is its first listener.</summary>
    public static TazuCallBack GetCallBack()
    {
        if (_callBack == null)
        {
            _userInfo = null;
            _callBack = new SceneObject("TazuCallBack") { SurvivesSceneChanges = true }.AddComponent<TazuCallBack>();
            _callBack.OnCallBack += OnTazuCallBack;
            Invoker = TazuInvoker.Create();
            Invoker.OnBackPressed += OnBackPressed;
        }
        return _callBack;
    }

    /// <summary>Delivers a result to all listeners before it returns.</summary>
    public static void SendCallBack(TazuCallBackErrorCode code, string? ret = null) =>
        GetCallBack().CallBack(new TazuCallBackRetMsg((int)code, ret).ToString());

    /// <summary>Results in a <c>LoginSuccess</c>, <c>LoginCancel</c> or <c>LoginFail</c> callback, possibly before this returns.</summary>
    public static void Login(string customParams)
    {
        if (_userInfo is not { } switched)
        {
            CallPlugin(PlatformName, "login", customParams);
            return;
        }
        EngineLog.Message("The login uses the account that the player switched to.");
        SendCallBack(TazuCallBackErrorCode.LoginSuccess, switched.ToJson());
        _userInfo = null;
    }

    public static void OnBackPressed()
    {
        EngineLog.Message("TazuApi::OnBackPressed");
        CallPlugin(PlatformName, "onBackPressed");
    }
}
