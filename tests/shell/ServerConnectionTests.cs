using Clientproto;
using Game;
using Game.Common;
using Game.Network;
using Google.Protobuf;
using Tests.Framework;
using Tests.Game.Core;
using XlsxConvert.Auto.ErrorMsg;

namespace Tests.Shell;

public sealed class ServerConnectionTests : IDisposable
{
    private const long ServerTime = 1_700_000_000; // 22:13:20 UTC

    private sealed class Screen : IRequestScreen
    {
        public readonly List<string> Seen = [];

        public void ShowWaitingPanel() => Seen.Add("waiting");

        public void HideWaitingPanel() => Seen.Add("done");

        public void AddTextNotificationId(string textId) => Seen.Add(textId);

        public void AddTextNotificationId(string textId, params object[] args) => Seen.Add($"{textId} {string.Join(' ', args)}");
    }

    private sealed class Connection(string accountUrl, Screen screen) : ServerConnection(accountUrl)
    {
        protected override IRequestScreen Screen => screen;

        protected override void HandleSessionError() => screen.Seen.Add("session error");
    }

    private readonly TestContent _content = new TestContent().Table(
        new ErrorMsg_Error_Record { ErrorId = 5, ErrorDescription = "ID_SOLD_OUT" }
    );
    private readonly TestLoop _loop;
    private readonly TestServer _server = new();
    private readonly Screen _screen = new();
    private readonly Connection _connection;

    public ServerConnectionTests()
    {
        _loop = new(contentFolder: _content.Write());
        GameApp.Instance().LoadConfigs();
        _connection = new(_server.Address + "/account", _screen);
        _connection.Activate();
    }

    public void Dispose()
    {
        _connection.Deactivate();
        _server.Dispose();
        GameApp.Instance().Destroy();
        _loop.Dispose();
        _content.Dispose();
    }

    private void Answer(int ret, IMessage? data = null, long serverTime = ServerTime, uint cmd = (uint)ID.GuestLogin) =>
        _server.Answer = _ =>
            (
                200,
                new PackResp
                {
                    Cmd = cmd,
                    Ret = ret,
                    ServerTime = serverTime,
                    RespData = data?.ToByteString() ?? ByteString.Empty,
                }.ToByteArray()
            );

    private Response Send(NetworkOptions? options = null) =>
        TestServer.Wait(
            _loop,
            _connection.SendHttpRequest<C2S_GuestLogin, S2C_Login>(ID.GuestLogin, new() { MachineId = "machine secret" }, default, options)
        );

    private static NetworkOptions Account(bool showWaiting = false) => new(ServerType.Account, showWaiting);

    [Fact]
    public void Sends_an_envelope_and_opens_the_reply()
    {
        using var log = new LogRecorder();
        PackReq? sent = null;
        _connection.SetHttpContext("me", "session secret");
        _connection.AddHttpPostService(_server.Address + "/command", ServiceType.HttpPost, ServerType.Game);
        _server.Answer = body =>
        {
            sent = PackReq.Parser.ParseFrom(body);
            return (
                200,
                new PackResp
                {
                    Cmd = (uint)ID.GuestLogin,
                    ServerTime = ServerTime,
                    RespData = new S2C_Login { Uid = "me", Session = "next \" secret" }.ToByteString(),
                }.ToByteArray()
            );
        };
        var response = Send();
        Assert.Equal((true, true, "me"), (response.Ok, response.NetworkOk, ((S2C_Login)response.Data!).Uid));
        Assert.Equal(
            ("me", "session secret", 10006u, "machine secret"),
            (sent!.Uid, sent.Session, sent.Cmd, C2S_GuestLogin.Parser.ParseFrom(sent.ReqData).MachineId)
        );
        Assert.Equal(["waiting", "done"], _screen.Seen);
        Assert.Equal(["POST /command application/x-protobuf"], _server.Requests);
        Assert.Contains("Info Network: [SEND MSG] ID: GuestLogin, REQ: { \"machineId\": \"***\" }", log.Lines);
        Assert.DoesNotContain(log.Lines, line => line.Contains("secret"));
    }

    [Fact]
    public void Without_a_server_nothing_happens()
    {
        Assert.Equal(Response.From(false, false, null, 0, ""), Send());
        Assert.Empty(_screen.Seen);
    }

    [Theory]
    [InlineData(5, "ID_SOLD_OUT")]
    [InlineData(6, "ID_NETWORK_ERROR 6")]
    [InlineData(23003, "session error")]
    public void A_refusal_is_shown_and_still_sets_the_clock(int ret, string shown)
    {
        Answer(ret);
        Assert.Equal(Response.From(false, true, null, ret, ""), Send(Account(showWaiting: true)));
        Assert.Equal(["waiting", "done", shown], _screen.Seen);
        Assert.Equal(ServerTime, _connection.GetGameServerStamp());
    }

    [Theory]
    [InlineData(0, true)] // left out
    [InlineData((uint)ID.SetData, false)]
    public void A_reply_may_leave_out_its_command_but_not_name_another(uint cmd, bool isAccepted)
    {
        Answer(0, new S2C_Login { Uid = "me" }, cmd: cmd);
        Assert.Equal((isAccepted, true), (Send(Account()) is var reply && reply.Ok, reply.NetworkOk));
    }

    [Theory]
    [InlineData(404, "", "ID_NETWORK_ERROR 404")]
    [InlineData(200, "<html>Welcome to our hotel</html>", "ID_NETWORK_ERROR 10")]
    public void A_reply_that_is_none_is_a_network_error(int status, string body, string shown)
    {
        _server.Answer = _ => (status, System.Text.Encoding.UTF8.GetBytes(body));
        Assert.Equal(Response.From(false, false, null, 0, ""), Send(Account()));
        Assert.Equal([shown], _screen.Seen);
    }

    [Fact]
    public void A_cancelled_request_shows_nothing()
    {
        var call = _connection.SendHttpRequest<C2S_GuestLogin, S2C_Login>(ID.GuestLogin, new(), new CancellationToken(true), Account());
        Assert.False(TestServer.Wait(_loop, call).NetworkOk);
        Assert.Empty(_screen.Seen);
    }

    [Fact]
    public void The_clock_goes_on_between_replies()
    {
        Answer(0);
        Send(Account());
        _loop.Loop.Clock.TimeScale = 0;
        _loop.Loop.Step(90.5f);
        Assert.Equal(ServerTime + 90, _connection.GetGameServerStamp());
        Assert.Equal(ServerTime + 90.5, _connection.GetGameServerStampFloat(), .1);

        Answer(6, serverTime: 0);
        Send(Account());
        Assert.InRange(_connection.GetGameServerStamp(), ServerTime + 90, ServerTime + 95);
    }

    [Theory]
    [InlineData(-5, "2023-11-14 05:00:00")]
    [InlineData(8, "2023-11-14 16:00:00")]
    [InlineData(0, "2023-11-14 00:00:00")]
    public void The_day_begins_at_midnight_in_the_servers_zone(int zone, string begins)
    {
        _connection.SetServerTimeZoneInfo(zone);
        Assert.Equal(begins, $"{_connection.GetUpdateDateTime(ServerTime):yyyy-MM-dd HH:mm:ss}");
    }

    [Fact]
    public void An_offset_survives_the_next_start()
    {
        long before = _connection.GetGameServerStamp();
        _connection.SetStampOffset(3600);
        Assert.Equal("3600", PlayerPrefsUtils.GetString("GameServerStampOffset", ""));
        _connection.Activate();
        Assert.Equal(before + 3600, _connection.GetGameServerStamp());
        Assert.Equal(before, _connection.GetRealGameServerStamp());

        PlayerPrefsUtils.SetString("GameServerStampOffset", "abc");
        _connection.Activate();
        Assert.Equal(before, _connection.GetGameServerStamp());
        _connection.ResetStampOffset();
    }
}
