using GameEngine;
using Hotfix.Game.Sdk;
using Tazu;
using Tests.Game.Login;
using static Tazu.TazuCallBackErrorCode;

namespace Tests.Platform;

public sealed class PlatformSdkTests : IDisposable
{
    private const string Account = """{"userId":"7","userName":"Pip","token":"a=b&c"}""";

    private readonly TestLoop _loop = new();
    private readonly FakeSdk _sdk = new();
    private readonly List<(int Code, string? Message)> _heard = [];

    public PlatformSdkTests()
    {
        TazuApi.Api = _sdk;
        TazuApi.GetCallBack().OnCallBack += (code, message) => _heard.Add((code, message));
    }

    public void Dispose() => _loop.Dispose();

    [Theory]
    [InlineData("errorCode=9", 9, null)]
    [InlineData("errorCode=6&paramString=" + Account, 6, Account)]
    [InlineData("errorCode=22&paramString=", 22, "")]
    [InlineData("errorCode=22&nothing", 22, null)]
    [InlineData("nothing", 0, null)]
    public void Results_are_a_code_and_a_message(string text, int code, string? message)
    {
        TazuApi.GetCallBack().CallBack(text);
        Assert.Equal([(code, message)], _heard);
    }

    [Fact]
    public void Results_from_other_threads_come_in_the_next_frame_and_in_order()
    {
        _loop.ExpectErrors();
        var thread = new Thread(() =>
        {
            foreach (string text in (string[])["errorCode=2", "errorCode=x", "errorCode=3", "errorCode=4"])
                TazuApi.GetCallBack().Enqueue(text);
        });
        thread.Start();
        thread.Join();
        Assert.Empty(_heard);
        _loop.Step();
        Assert.Equal([2], _heard.Select(result => result.Code));
        _loop.Step();
        Assert.Equal([2, 3, 4], _heard.Select(result => result.Code));
        Assert.Single(_loop.Errors);
    }

    [Fact]
    public void The_next_login_gets_the_account_that_the_player_switched_to()
    {
        TazuApi.SendCallBack(SwitchAccountSuccess, Account);
        TazuApi.SendCallBack(SwitchAccountSuccess, "no account");
        TazuApi.Login("");
        Assert.Equal(((int)LoginSuccess, Account.Replace("&", "\\u0026")), _heard[^1]);
        Assert.Equal("a=b&c", UserInfo.Read(_heard[^1].Message).Token);
        Assert.Empty(_sdk.Calls);
        TazuApi.Login("");
        Assert.Equal(["PlatformProxy login "], _sdk.Calls);
    }

    [Theory]
    [InlineData(ExitNoChannelExiter)]
    [InlineData(ExitSuccess)]
    public void The_sdk_may_end_the_program(TazuCallBackErrorCode code)
    {
        TazuApi.SendCallBack(code);
        Assert.True(_loop.Loop.Application.HasQuit);
    }

    /// <summary>Player names, devices and accounts must not be logged.</summary>
    [Fact]
    public void The_desktop_tells_the_log_only_what_happens()
    {
        var lines = new List<string>();
        EngineLog.Written += Record;
        TazuApi.Api = new TazuWindowsApi(new() { UserId = "user-7", Token = "token-7" });
        TazuApi.Login("");
        TazuApi.LogEvent("af_login", """{"role_name":"Pip"}""");
        TazuApi.LogLogin("""{"accountId":"user-7"}""");
        TazuApi.SubmitRoleInfo("""{"roleName":"Pip"}""");
        EngineLog.Written -= Record;
        Assert.Equal(["login success", "logEvent eventName: af_login", "logLogin"], lines);
        Assert.Equal("token-7", UserInfo.Read(_heard[0].Message).Token);

        void Record(EngineLogKind kind, string text) => lines.Add(text);
    }

    [Fact]
    public async Task One_login_at_a_time_and_each_has_an_answer()
    {
        _loop.ExpectErrors();
        var login = new TazuLogin();
        await login.Init();
        using var gone = new CancellationTokenSource();
        var first = login.Login(gone.Token);
        Assert.True((await login.Login(default)).IsProcess);
        gone.Cancel();
        Assert.Equal("Login canceled.", (await first).Message);
        TazuApi.SendCallBack(LoginSuccess, Account);

        (TazuCallBackErrorCode, string?, string)[] failures =
        [
            (LoginCancel, null, "Login canceled."),
            (LoginFail, null, "Login failed."),
            (LogoutFinish, null, "Login canceled."),
            (LoginSuccess, "<html>", "Login canceled."),
        ];
        foreach (var (code, message, answer) in failures)
        {
            var next = login.Login(default);
            Assert.False(next.IsCompleted);
            TazuApi.SendCallBack(code, message);
            Assert.Equal((false, answer), ((await next).Success, (await next).Message));
        }

        var last = login.Login(default);
        TazuApi.SendCallBack(LoginSuccess, Account);
        Assert.Equal(("7", "a=b&c"), ((await last).UserId, (await last).Token));
        _sdk.IsLoggedIn = true;
        Assert.Equal(("Already login.", "token-7"), ((await login.Login(default)).Message, login.GetSession()));
        login.Deactivate();
    }

    [Fact]
    public void Analytics_and_the_crash_reporter_reach_the_sdk()
    {
        new global::Platform.Analytics().Send("guide", new Dictionary<string, string> { ["state"] = "1" });
        new global::Platform.CrashReporter().Describe("id", "model", "1.0", "local");
        Assert.Equal(
            [
                """AppLogProxy logEvent guide {"state":"1"}""",
                "CrashAgentEx setDeviceId id",
                "CrashAgentEx setDeviceModel model",
                "CrashAgentEx setAppVersion 1.0",
                "CrashAgentEx setAppChannel local",
            ],
            _sdk.Calls
        );
    }

    [Theory]
    [InlineData("AppUtils", "getDeviceId", "phone", 0)]
    [InlineData("Missing", "getDeviceId", null, 0)]
    [InlineData("AppUtils", "missing", null, 1)]
    public void A_failed_call_to_Android_gives_the_default(string plugin, string method, string? expected, int errors)
    {
        _loop.ExpectErrors();
        Assert.Equal(expected, new TazuAndroidApi(_ => new AndroidSdk()).CallPlugin<string>(plugin, method));
        Assert.Equal(errors, _loop.Errors.Count);
    }

    [Fact]
    public void The_stores_messages_arrive_as_results_in_the_next_frame()
    {
        var store = new TazuUWPApi();
        store.OnNativeMessage(6, Account);
        store.OnNativeMessage(9, "");
        Assert.Empty(_heard);
        _loop.Step();
        Assert.Equal([(6, Account), (9, null)], _heard);
    }

    [Fact]
    public void Escape_is_the_back_key()
    {
        _loop.Input.Press(Key.Escape);
        _loop.Step(2);
        Assert.Equal(["PlatformProxy onBackPressed"], _sdk.Calls);
    }

    [Fact]
    public void Payments_and_roles_have_a_text_form()
    {
        string pay = new SdkPayInfo
        {
            uid = "7",
            serverName = "north",
            productUnitPrice = 1.5f,
        }.ToString();
        Assert.StartsWith("uid=7&productId=&productName=&productDesc=&productUnit=&productUnitPrice=1.5&", pay);
        Assert.DoesNotContain("north", pay);
        Assert.EndsWith("&balance=&roleCreateTime=9", new SdkRoleInfo { roleCreateTime = "9" }.ToString());
    }

    private sealed class AndroidSdk : IAndroidObject
    {
        public object? Call(string methodName, params object?[] parameters) =>
            methodName switch
            {
                "getPlugin" => parameters is ["com.pelmor.plugin.AppUtils"] ? this : null,
                "getDeviceId" => "phone",
                _ => throw new MissingMethodException(methodName),
            };
    }
}
