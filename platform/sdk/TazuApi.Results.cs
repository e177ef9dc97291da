/*
 * Reacts to the SDK's results, as the listener that GetCallBack registers when it creates the
 * callback component. An exit code quits the game, an account switch stores the new account, and
 * other codes are only logged. The stored account stays in _userInfo until the next Login reports
 * it as LoginSuccess and clears it.
 */
using System.Text.Json;
using GameEngine;
using static Tazu.TazuCallBackErrorCode;

namespace Tazu;

public static partial class TazuApi
{
    /// <summary>
    /// Holds the codes that need just a fixed log line. Codes 10, 11, 18 and 22 are absent because
    /// OnTazuCallBack has cases for them. A new code needs an entry here or a case there, or it is
    /// logged as an error.
    /// </summary>
    private static readonly Dictionary<TazuCallBackErrorCode, string> _messages = new()
    {
        [InitSuccess] = "sdk init success",
        [InitFail] = "sdk init failed",
        [BindMobileSuccess] = "bind mobile success",
        [BindMobileFail] = "bind mobile fail",
        [SetRealNameSuccess] = "set real name success",
        [SetRealNameFail] = "set real name fail",
        [LoginSuccess] = "login success",
        [LoginCancel] = "login cancel",
        [LoginFail] = "login failed",
        [LogoutFinish] = "logout success",
        [PaySuccess] = "pay success",
        [PayCancel] = "pay cancel",
        [PayFail] = "pay failed",
        [PayProgress] = "pay progress",
        [PayOthers] = "pay other error code",
        [NotchInfoResult] = "notch info result",
        [SwitchAccountCancel] = "switch account cancel",
        [SwitchAccountFailed] = "switch account failed",
        [AdRequestSuccess] = "ad request success",
        [AdPlayStarted] = "ad play started",
        [AdPlayCompleted] = "ad play completed",
        [AdPlayError] = "ad play error",
        [AdPlayClosed] = "ad play closed",
        [AdRewarded] = "ad rewarded",
        [RateCheckOk] = "rate check ok",
        [RateCheckNotOk] = "rate check not ok",
        [RateDone] = "rate done",
        [RateFailed] = "rate failed",
    };

    private static void OnTazuCallBack(int code, string? message)
    {
        // The cast accepts any number. A code of 99, for example, matches no case and no entry,
        // and ends in the error below.
        var result = (TazuCallBackErrorCode)code;
        switch (result)
        {
            case ExitNoChannelExiter or ExitSuccess:
                GameLoop.Current.Application.Quit();
                break;
            case SwitchAccountSuccess:
                EngineLog.Message("switch account success");
                // Listeners run in the order they were added, so the account is stored before a
                // later listener can react to the same result by calling Login.
                KeepAccount(message);
                break;
            case AdRequestFailed:
                EngineLog.Message("ad request failed: " + message);
                break;
            default:
                if (_messages.TryGetValue(result, out string? text))
                    EngineLog.Message(text);
                else
                    EngineLog.Error($"tazu call back error.'{code}' undefined in 'TazuCallBackErrorCode'");
                break;
        }
    }

    private static void KeepAccount(string? message)
    {
        try
        {
            // The field is assigned only after Read succeeds, so an unreadable or null message
            // leaves the earlier value in place.
            _userInfo = UserInfo.Read(message);
        }
        catch (JsonException)
        {
            EngineLog.Warning("The account that the player switched to cannot be read.");
        }
    }
}
