using Game.Network;
using Tests.Framework;

namespace Tests.Shell;

public sealed class HttpPostServiceTests : IDisposable
{
    private readonly TestLoop _loop = new();
    private readonly TestServer _server = new();
    private readonly LogRecorder _log = new();
    private readonly HttpPostService _service;

    public HttpPostServiceTests() => _service = Service(_server.Address + "/command");

    private static HttpPostService Service(string address) =>
        new(address, TimeSpan.FromSeconds(30), [new ErrorHandingDecorator(), new LoggingDecorator(), new TimeoutDecorator()]);

    public void Dispose()
    {
        _service.Close();
        _log.Dispose();
        _server.Dispose();
        _loop.Dispose();
    }

    private RPCResponse Call(HttpPostService service, byte[] data) => TestServer.Wait(_loop, service.RemoteCall(data, default));

    [Fact]
    public void Posts_the_bytes_and_gives_those_of_the_reply()
    {
        _server.Answer = body => (200, [.. body, 4]);
        var response = Call(_service, [1, 2, 3]);
        Assert.Equal(NetworkStatusCode.RemoteCallSuccess, response.StatusCode);
        Assert.Equal([1, 2, 3, 4], response.RawData);
        Assert.Equal(["POST /command application/x-protobuf"], _server.Requests);
        Assert.Equal("Debug : Start Network Request: unknown", _log.Lines[0]);
        Assert.Matches(@"^Debug : Complete Network Request: unknown , Elapsed: 00:00:0\d\.\d{7}, Size: 4$", _log.Lines[1]);
        Assert.Equal(2, _log.Lines.Count);
    }

    [Theory]
    [InlineData(404)]
    [InlineData(500)]
    [InlineData(302, "the session goes nowhere else")]
    public void A_refusal_is_its_status(int status, string why = "")
    {
        _server.Answer = _ => (status, []);
        Assert.Equal(status, Call(_service, []).StatusCode);
        Assert.True(_server.Requests.Count == 1, why);
    }

    [Fact]
    public void Nobody_there_is_an_undefined_failure()
    {
        _server.Dispose();
        Assert.Equal(NetworkStatusCode.UndefineException, Call(_service, []).StatusCode);
        Assert.StartsWith("Warning : RPC error: ", _log.Lines.Last());
    }

    [Fact]
    public void The_limit_counts_game_time()
    {
        var gate = new TaskCompletionSource();
        _server.Gate = gate.Task;
        _loop.Loop.Clock.TimeScale = 0;
        var inTime = _service.RemoteCall([], default);
        _loop.Loop.Step(40);
        _loop.Loop.Clock.TimeScale = 1;
        var late = _service.RemoteCall([], default);
        _loop.Loop.Step(20);
        var cancelled = new CancellationTokenSource();
        var unwanted = _service.RemoteCall([], cancelled.Token);
        cancelled.Cancel();
        _loop.Loop.Step(9);
        gate.SetResult();
        Assert.Equal(NetworkStatusCode.RemoteCallSuccess, TestServer.Wait(_loop, inTime).StatusCode);
        Assert.Equal(NetworkStatusCode.RemoteCallSuccess, TestServer.Wait(_loop, late).StatusCode);
        Assert.Equal(NetworkStatusCode.Cancellation, TestServer.Wait(_loop, unwanted).StatusCode);
        Assert.Contains("Info : Request Canceled: unknown", _log.Lines);

        _server.Gate = (gate = new()).Task;
        late = _service.RemoteCall([], default);
        _loop.Loop.Step(31);
        gate.SetResult();
        Assert.Equal(NetworkStatusCode.Timeout, TestServer.Wait(_loop, late).StatusCode);
        Assert.Contains("Info : Request Timeout: unknown", _log.Lines);
    }

    [Fact]
    public void Waits_until_no_call_is_on_its_way()
    {
        Assert.True(_service.WaitForCommunicationComplete(default).IsCompleted);
        var gate = new TaskCompletionSource();
        _server.Gate = gate.Task;
        Task<RPCResponse>[] calls = [_service.RemoteCall([], default), _service.RemoteCall([], default)];
        var patient = _service.WaitForCommunicationComplete(default);
        var gaveUp = _service.WaitForCommunicationComplete(new CancellationToken(true));
        Assert.True(gaveUp.IsCanceled);
        Assert.False(patient.IsCompleted);
        gate.SetResult();
        foreach (var call in calls)
            TestServer.Wait(_loop, call);
        Assert.True(patient.IsCompletedSuccessfully);
    }
}
