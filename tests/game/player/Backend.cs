using Clientproto;
using LocalServer;
using Tests.Server;
using Tests.Shell;
using Task = System.Threading.Tasks.Task;

namespace Tests.Game.Player;

/// <summary>The real local server, and a wire to it that notes which states it has accepted. Its time passes as the test says.</summary>
internal sealed class Backend : IDisposable
{
    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory();
    private readonly GameServer _server;
    private readonly TestServer _wire = new();
    private readonly HttpClient _http = new();
    private readonly List<Upload> _accepted = [];

    public Backend()
    {
        _server = GameServer
            .StartAsync(
                new()
                {
                    DataFolder = _folder.FullName,
                    Rules = new(),
                    Clock = Clock,
                    Log = Note,
                }
            )
            .GetAwaiter()
            .GetResult();
        _wire.Answer = Forward;
    }

    /// <param name="State">As it was sent.</param>
    /// <param name="Time">Of the server's clock.</param>
    public sealed record Upload(SetData State, long Time);

    public string Address => _wire.Address;
    public ManualClock Clock { get; } = new();
    public List<string> Log { get; } = [];

    /// <summary>Requests wait here, on their way to the server.</summary>
    public Task Gate
    {
        set => _wire.Gate = value;
    }

    /// <summary>What comes instead of the server's reply, if anything. The server hears of nothing then.</summary>
    public byte[]? Answer { get; set; }

    public IReadOnlyList<Upload> Accepted
    {
        get
        {
            lock (_accepted)
                return [.. _accepted];
        }
    }

    /// <summary>The computer on which it runs is gone.</summary>
    public void Break() => _wire.Dispose();

    public void Dispose()
    {
        _wire.Dispose();
        _http.Dispose();
        _server.DisposeAsync().AsTask().GetAwaiter().GetResult();
        _folder.Delete(recursive: true);
    }

    private (int, byte[]) Forward(byte[] body)
    {
        if (Answer is { } other)
            return (200, other);
        using var reply = _http.Send(new(HttpMethod.Post, _server.Address + "/command") { Content = new ByteArrayContent(body) });
        using var answer = new MemoryStream();
        reply.Content.ReadAsStream().CopyTo(answer);
        var request = PackReq.Parser.ParseFrom(body);
        if (request.Cmd == (uint)ID.SetData && PackResp.Parser.ParseFrom(answer.ToArray()).Ret == 0)
            lock (_accepted)
                _accepted.Add(new(C2S_SetData.Parser.ParseFrom(request.ReqData).SetData, Clock.Now));
        return ((int)reply.StatusCode, answer.ToArray());
    }

    private void Note(string line)
    {
        lock (Log)
            Log.Add(line);
    }
}
