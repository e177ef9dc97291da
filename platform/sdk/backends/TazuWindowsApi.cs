using GameEngine;
using static Tazu.TazuCallBackErrorCode;

namespace Tazu;

/// <summary>
/// The desktop stand-in for the SDK: every login gets one fixed account, and nothing is paid or sent. It logs the names of operations but
/// no player names, devices or accounts.
/// </summary>
/// <param name="account">The account of every login; when it is null, logins fail.</param>
public sealed class TazuWindowsApi(UserInfo? account) : ITazuApi
{
    private const string DeviceId = "ItIsANiceDeviceId";

    public void CallPlugin(string pluginName, string methodName, params object?[] parameters)
    {
        switch (methodName)
        {
            case "login":
                TazuApi.SendCallBack(account is null ? LoginFail : LoginSuccess, account?.ToJson());
                break;
            case "logout":
                TazuApi.SendCallBack(LogoutFinish);
                break;
            case "pay":
                TazuApi.SendCallBack(PaySuccess, "pay");
                break;
            case "getSafeArea":
                TazuApi.SendCallBack(NotchInfoResult, """{"hasNotch":true,"x":0,"y":0,"width":750,"height":1344}""");
                break;
            case "logEvent":
                EngineLog.Message($"logEvent eventName: {parameters[0]}");
                break;
            case "logRegister" or "logCreateRole" or "logRoleLevelUp" or "logLogin" or "logPay" when parameters is [string { Length: > 0 }]:
                EngineLog.Message(methodName);
                break;
        }
    }

    public T? CallPlugin<T>(string pluginName, string methodName, params object?[] parameters) =>
        Answer(methodName) is T answer ? answer : default;

    private static object? Answer(string methodName) =>
        methodName switch
        {
            "getAppId" => "1",
            "getChannelInfo" => """{"channelId":"1","channelName":"editor"}""",
            "getDeviceId" => DeviceId,
            "getDeviceInfo" => $$"""
                {"udid":"{{DeviceId}}","os":"windows","network":"wifi","version":"0.0.0","phoneVer":"widows editor","phoneMode":"computer"}
                """,
            "joinQQGroup" => true,
            _ => null,
        };
}
