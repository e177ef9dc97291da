using GameEngine;

namespace Tazu;

/// <summary>
/// The platform SDK of the maker. Its plugins are called by name; what comes of a call is heard later through <see cref="GetCallBack"/>.
/// It knows nothing of the game.
/// </summary>
public static partial class TazuApi
{
    private static TazuCallBack? _callBack;

    /// <summary>The player chose another account inside the SDK; the next login gets it.</summary>
    private static UserInfo? _userInfo;

    /// <summary>That of this device.</summary>
    public static ITazuApi Api { get; set; } = new TazuWindowsApi(null);

    /// <summary>It lives as long as the game. This class is the first to hear of every result.</summary>
    public static TazuCallBack GetCallBack()
    {
        if (_callBack == null)
        {
            _userInfo = null;
            _callBack = new SceneObject("TazuCallBack") { SurvivesSceneChanges = true }.AddComponent<TazuCallBack>();
            _callBack.Received += OnTazuCallBack;
            TazuInvoker.Create().OnBackPressed += OnBackPressed;
        }
        return _callBack;
    }

    /// <summary>All have heard of it when this returns.</summary>
    public static void SendCallBack(TazuCallBackErrorCode code, string? ret = null) =>
        GetCallBack().CallBack(new TazuCallBackRetMsg((int)code, ret).ToString());

    /// <summary>Ends with <c>LoginSuccess</c>, <c>LoginCancel</c> or <c>LoginFail</c>, perhaps before this returns.</summary>
    public static void Login(string customParams)
    {
        if (_userInfo is not { } switched)
        {
            Api.CallPlugin(PlatformName, "login", customParams);
            return;
        }
        EngineLog.Message("The login uses the account that the player switched to.");
        SendCallBack(TazuCallBackErrorCode.LoginSuccess, switched.ToJson());
        _userInfo = null;
    }

    public static void OnBackPressed()
    {
        EngineLog.Message("TazuApi::OnBackPressed");
        Api.CallPlugin(PlatformName, "onBackPressed");
    }
}
