using Clientproto;
using Google.Protobuf;

namespace Tests.Server;

/// <summary>Talks to the server as the game does.</summary>
internal sealed class TestClient(string platformAddress) : IDisposable
{
    private readonly HttpClient _http = new();
    private string _gameAddress = "";

    public string Uid { get; set; } = "";
    public string Session { get; set; } = "";

    public async Task<S2C_Login> LogInAsync(string machineId = "machine-1")
    {
        var lookUp = await AskAsync<S2C_GetFrontendAddress>(ID.GetFrondendAddress, new C2S_GetFrontendAddress());
        _gameAddress = lookUp.Address;
        var login = await AskAsync<S2C_Login>(ID.GuestLogin, new C2S_GuestLogin { MachineId = machineId });
        (Uid, Session) = (login.Uid, login.Session);
        return login;
    }

    /// <summary>For a command that must succeed.</summary>
    public async Task<T> AskAsync<T>(ID command, IMessage request)
        where T : IMessage<T>, new()
    {
        var answer = await SendAsync(command, request);
        Assert.Equal(0, answer.Ret);
        var reply = new T();
        reply.MergeFrom(answer.RespData);
        return reply;
    }

    public async Task<PackResp> SendAsync(ID command, IMessage request, CancellationToken cancellation = default)
    {
        string address = command == ID.GetFrondendAddress ? platformAddress + "/account" : _gameAddress + "/command";
        var envelope = new PackReq
        {
            Uid = Uid,
            Session = Session,
            Cmd = (uint)command,
            ReqData = request.ToByteString(),
        };
        using var answer = await _http.PostAsync(address, new ByteArrayContent(envelope.ToByteArray()), cancellation);
        return PackResp.Parser.ParseFrom(await answer.EnsureSuccessStatusCode().Content.ReadAsByteArrayAsync(cancellation));
    }

    public void Dispose() => _http.Dispose();
}
