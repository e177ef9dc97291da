namespace Tazu;

/// <summary>The result codes of the SDK.</summary>
public enum TazuCallBackErrorCode
{
    InitSuccess = 0,
    InitFail = 1,
    BindMobileSuccess = 2,
    BindMobileFail = 3,
    SetRealNameSuccess = 4,
    SetRealNameFail = 5,

    /// <summary>The message is the <see cref="UserInfo"/>.</summary>
    LoginSuccess = 6,
    LoginCancel = 7,
    LoginFail = 8,
    LogoutFinish = 9,
    ExitNoChannelExiter = 10,
    ExitSuccess = 11,
    PaySuccess = 12,
    PayCancel = 13,
    PayFail = 14,
    PayProgress = 15,
    PayOthers = 16,
    NotchInfoResult = 17,

    /// <summary>The message is the new <see cref="UserInfo"/>.</summary>
    SwitchAccountSuccess = 18,
    SwitchAccountCancel = 19,
    SwitchAccountFailed = 20,
    AdRequestSuccess = 21,
    AdRequestFailed = 22,
    AdPlayStarted = 23,
    AdPlayCompleted = 24,
    AdPlayError = 25,
    AdPlayClosed = 26,
    AdRewarded = 27,
    RateCheckOk = 28,
    RateCheckNotOk = 29,
    RateDone = 30,
    RateFailed = 31,
}
