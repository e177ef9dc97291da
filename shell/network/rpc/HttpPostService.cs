using System.Net.Http.Headers;
using GameEngine;

namespace Game.Network;

/// <summary>Posts each call to one address and gives the body of the reply.</summary>
public class HttpPostService : RPCDecorator, INetworkService
{
    private static readonly MediaTypeHeaderValue _contentType = new("application/x-protobuf");

    private readonly string _baseUri;
    private readonly HttpClient _client;
    private int _communicating;
    private TaskCompletionSource? _ucs;

    public HttpPostService(string baseUri, TimeSpan expire, IRPCDecorator[] decorators)
        : base(expire, decorators)
    {
        _baseUri = baseUri;
        // Redirects are not followed, because each call carries the player's session.
        _client = HttpClients.For(baseUri, followsRedirects: false);
        _client.Timeout = expire;
    }

    public ServiceType GetServiceType() => ServiceType.HttpPost;

    /// <summary>Always true, because each call makes its own connection. For the same reason the service cannot connect or reconnect.</summary>
    public bool Connected() => true;

    public Task Connect(params object[] args) => throw new NotImplementedException("An HTTP service keeps no connection.");

    public Task Reconnect() => Connect();

    public void Close() => _client.Dispose();

    public Task WaitForCommunicationComplete(CancellationToken token) =>
        _communicating == 0 ? Task.CompletedTask : (_ucs ??= new()).Task.WaitAsync(token);

    /// <summary>
    /// The last stage. Cancelling does not abort a running transfer, because the server may have acted on it; its result is dropped.
    /// </summary>
    public override async Task<RPCResponse> CallAsync(RPCRequest request, CancellationToken cancellationToken, RPCNext next)
    {
        _communicating++;
        try
        {
            string uri = _baseUri + request.GetStringProperty(RPCContext.Command, "");
            byte[] data = await GameLoop.Current.Background.Run(() => Post(uri, request.RawData));
            cancellationToken.ThrowIfCancellationRequested();
            return new(data);
        }
        finally
        {
            CommunicationRelease();
        }
    }

    private async Task<byte[]> Post(string uri, byte[] data)
    {
        using var body = new ByteArrayContent(data) { Headers = { ContentType = _contentType } };
        using var reply = await _client.PostAsync(uri, body);
        reply.EnsureSuccessStatusCode();
        return await reply.Content.ReadAsByteArrayAsync();
    }

    private void CommunicationRelease()
    {
        if (--_communicating > 0)
            return;
        var waiting = _ucs;
        _ucs = null;
        waiting?.SetResult();
    }
}
