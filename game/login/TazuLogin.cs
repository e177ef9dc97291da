/*
 * Wraps the SDK's callback-style login in an awaitable call. Login first reuses an account still
 * signed in; otherwise AskSdk starts the SDK login and waits on a completion source that
 * OnCallBack completes or cancels. Answer then builds the result for the caller. Init must run
 * before Login, since without its subscription no callback would end the wait, and Deactivate
 * undoes it.
 */
using System.Text.Json;
using Tazu;

namespace Hotfix.Game.Sdk;

/// <summary>The login of the channels that use the platform SDK. Only one login runs at a time.</summary>
public sealed class TazuLogin : IThirdLogin
{
    private static readonly LogTag _tag = new("TazuLogin");

    /// <summary>Completed by the SDK's callback while a login is pending.</summary>
    private TaskCompletionSource<LoginResultData>? _loginSource;
    /// <summary>
    /// The token of the latest SDK login, kept so that OnCallBack can ignore answers that arrive
    /// after its cancellation.
    /// </summary>
    private CancellationToken _cancellationToken;
    private bool _isProcess;
    /// <summary>
    /// Backs GetUid and GetSession. A result without an account makes both return an empty string.
    /// </summary>
    private LoginResultData? _loginResult;

    /// <param name="Account">Set only after a successful login.</param>
    private sealed record LoginResultData(TazuCallBackErrorCode Result, UserInfo? Account);

    public Task<bool> Init()
    {
        TazuApi.GetCallBack().OnCallBack += OnCallBack;
        return Task.FromResult(true);
    }

    public void Deactivate()
    {
        TazuApi.GetCallBack().OnCallBack -= OnCallBack;
        // Ends a pending Login, which then answers that it was canceled.
        _loginSource?.TrySetCanceled();
    }

    public bool CheckLogin() => TazuApi.IsAccountLoggedIn();

    public string GetUid() => _loginResult?.Account?.UserId ?? "";

    public string GetSession() => _loginResult?.Account?.Token ?? "";

    public void LoginOut() => TazuApi.Logout("");

    /// <summary>
    /// Nothing is polled here, because the result arrives through OnCallBack.
    /// </summary>
    public void Update() { }

    public async Task<ThirdLoginReturn> Login(CancellationToken cancellationToken)
    {
        // This return stands before the try block, so the refused call does not reach the finally
        // and cannot clear the flag of the login still running.
        if (_isProcess)
            return Answer("Is Processing...", isProcess: true);
        _isProcess = true;
        try
        {
            if (FindAccount() is { } known)
            {
                _loginResult = new(TazuCallBackErrorCode.LoginSuccess, known);
                return Answer("Already login.", known);
            }
            _loginResult = await AskSdk(cancellationToken);
            return _loginResult.Result switch
            {
                TazuCallBackErrorCode.LoginSuccess => Answer("Login success.", _loginResult.Account),
                TazuCallBackErrorCode.LoginCancel => Answer("Login canceled."),
                _ => Answer("Login failed."),
            };
        }
        catch (OperationCanceledException)
        {
            // Reached when the caller's token is canceled, on Deactivate, when a logout finishes
            // during the login, or when the account data cannot be parsed.
            return Answer("Login canceled.");
        }
        finally
        {
            _isProcess = false;
        }
    }

    /// <summary>The completion source is created first, because the SDK may call back before its login call returns.</summary>
    private async Task<LoginResultData> AskSdk(CancellationToken cancellationToken)
    {
        _cancellationToken = cancellationToken;
        // The registration captures the local variable, so canceling this token can only affect
        // this login's source, whatever the field holds by then.
        var source = _loginSource = new();
        using var registration = cancellationToken.Register(() => source.TrySetCanceled(cancellationToken));
        try
        {
            TazuApi.Login("");
            return await source.Task;
        }
        finally
        {
            // With the field empty, a late callback finds nothing to complete and has no effect.
            _loginSource = null;
        }
    }

    private void OnCallBack(int code, string? message)
    {
        Logger.Info(_tag, "OnCallBack code: {0}", code);
        if (_cancellationToken.IsCancellationRequested)
        {
            Logger.Warning(_tag, "Login already canceled by outer logic.");
            return;
        }
        var result = (TazuCallBackErrorCode)code;
        switch (result)
        {
            case TazuCallBackErrorCode.LoginSuccess:
                CompleteWithAccount(message);
                break;
            case TazuCallBackErrorCode.LoginCancel or TazuCallBackErrorCode.LoginFail:
                _loginSource?.TrySetResult(new(result, null));
                break;
            // A logout that finishes while a login is pending ends that login as canceled.
            case TazuCallBackErrorCode.LogoutFinish:
                _loginSource?.TrySetCanceled();
                break;
        }
    }

    private void CompleteWithAccount(string? message)
    {
        try
        {
            // Without a pending login the null-conditional call skips its argument too, so the
            // message is not even parsed.
            _loginSource?.TrySetResult(new(TazuCallBackErrorCode.LoginSuccess, UserInfo.Read(message)));
        }
        catch (JsonException error)
        {
            Logger.Error(_tag, "Login result process failed: {0}", error.Message);
            _loginSource?.TrySetCanceled();
        }
    }

    /// <summary>Returns the account that is still signed in at the SDK, or null when there is no usable one.</summary>
    private static UserInfo? FindAccount()
    {
        if (!TazuApi.IsAccountLoggedIn())
            return null;
        try
        {
            // Both id and token must be non-empty; otherwise Login goes on to ask the SDK.
            return UserInfo.Read(TazuApi.GetAccountData()) is { UserId.Length: > 0, Token.Length: > 0 } account ? account : null;
        }
        catch (JsonException)
        {
            // Unreadable account data counts as not signed in, so a fresh login follows instead of
            // an error.
            return null;
        }
    }

    /// <summary>
    /// The account alone decides the outcome: null gives Success false with empty id, token and app
    /// id.
    /// </summary>
    private static ThirdLoginReturn Answer(string message, UserInfo? account = null, bool isProcess = false)
    {
        string appId = account == null ? "" : GameApp.Instance().GetGameConfig().appId;
        Logger.Info(_tag, "Login success: {0}, message: {1}, appId: {2}", account != null, message, appId);
        return new()
        {
            Success = account != null,
            IsProcess = isProcess,
            Message = message,
            UserId = account?.UserId ?? "",
            Token = account?.Token ?? "",
            Appid = appId,
        };
    }
}
