/*
 * Wraps each request in a protobuf envelope, posts it through the service registered for its
 * server and turns the outcome into a Response. SendHttpRequest builds the envelope, Exchange
 * sends it and opens the reply, and then the clock, the return code and the payload are handled in
 * that order. Failures are shown to the player here, so callers get an empty RespCode. Activate
 * registers only the account server; another server needs AddHttpPostService first, and requests
 * carry an empty uid and session until SetHttpContext is called.
 */
using Clientproto;
using Game.Constant;
using Google.Protobuf;
using Hotfix.Common.Utils;
using Ostrel.Core.Loggers;

namespace Game.Network;

/// <summary>Implements requests and the server clock. The game's subclass adds the UI.</summary>
public abstract partial class ServerConnection(string accountUrl) : INetworkManager
{
    public static readonly NetworkOptions DefaultOptions = new(ServerType.Game, ShowWaiting: true);

    private static readonly TimeSpan _serviceTimeout = TimeSpan.FromSeconds(NetworkDef.ServiceTimeout);

    private readonly Dictionary<(ServiceType, ServerType), INetworkService> _services = [];
    private string _uid = "";
    private string _session = "";

    protected abstract IRequestScreen Screen { get; }

    /// <summary>Called when the server no longer knows the session; the game must be restarted.</summary>
    protected abstract void HandleSessionError();

    public virtual Task Activate()
    {
        LoadStampOffset();
        AddHttpPostService(accountUrl, ServiceType.HttpPost, ServerType.Account);
        return Task.CompletedTask;
    }

    public virtual Task Deactivate()
    {
        foreach (var service in _services.Values)
            service.Close();
        // With the table empty, a later request returns a failed Response instead of reaching a
        // closed service.
        _services.Clear();
        return Task.CompletedTask;
    }

    public string GetPlayerUID() => _uid;

    public virtual void SetHttpContext(string uid, string session)
    {
        _uid = uid;
        _session = session;
        Logger.Info(LogTagDef.Network, "Set http context, uid:{0}", uid);
    }

    public void AddHttpPostService(string url, ServiceType serviceType, ServerType serverType)
    {
        // The first stage is the outermost. Error handling must come first to catch what the
        // others rethrow, and logging must wrap the timeout stage to see its TimeoutException
        // rather than a bare cancellation. The service adds itself as the last stage.
        IRPCDecorator[] stages = [new ErrorHandingDecorator(), new LoggingDecorator(), new TimeoutDecorator()];
        _services[(serviceType, serverType)] = new HttpPostService(url, _serviceTimeout, stages);
    }

    /// <summary>
    /// The pair must be registered: the lookup throws KeyNotFoundException for an unknown one,
    /// whereas SendHttpRequest returns a failed Response.
    /// </summary>
    public Task WaitForCommunicationComplete(CancellationToken token, ServiceType serviceType, ServerType serverType) =>
        _services[(serviceType, serverType)].WaitForCommunicationComplete(token);

    public async Task<Response> SendHttpRequest<TRequest, TResponse>(
        ID cmd,
        TRequest request,
        CancellationToken cancellationToken,
        NetworkOptions? options = null
    )
        where TRequest : IMessage<TRequest>
        where TResponse : class, IMessage<TResponse>, new()
    {
        options ??= DefaultOptions;
        if (!_services.TryGetValue((ServiceType.HttpPost, options.ServerType), out var service) || !service.Connected())
            return Response.From(false, false, null, 0, "");

        bool isBrief = cmd == ID.SetData && GameApp.Instance().GetGameConfig().release > 0; // an upload comes every ten seconds
        Logger.Info(LogTagDef.Network, $"[SEND MSG] ID: {cmd}, REQ: {new MessageText(request, isBrief)}");
        var envelope = new PackReq
        {
            Uid = _uid,
            Session = _session,
            Cmd = (uint)cmd,
            ReqData = request.ToByteString(),
        };
        // Null means that no envelope arrived. Exchange has already dealt with the notification,
        // so nothing more is shown here.
        if (await Exchange(service, envelope, options.ShowWaiting, cancellationToken) is not { } reply)
            return Response.From(false, false, null, 0, "");

        // The clock is set before the return code is checked, so a refusal that carries a time
        // updates it too.
        SetGameServerStamp(reply.ServerTime);
        if (reply.Ret != 0)
        {
            HandleReturnCode(reply.Ret);
            return Response.From(false, true, null, reply.Ret, "");
        }
        // A server may leave the command out. A reply that names another one does not count, or an upload could be taken for saved.
        if ((reply.Cmd != 0 && reply.Cmd != envelope.Cmd) || Parse<TResponse>(reply.RespData.Span) is not { } data)
        {
            Logger.Error(LogTagDef.Network, "Deserialize PackResp failed, cmd:{0}", reply.Cmd);
            return Response.From(false, true, null, 0, "");
        }
        Logger.Info(LogTagDef.Network, $"[RECV MSG] ID: {cmd}, RSP: {new MessageText(data)}");
        return Response.From(true, true, data, 0, "");
    }

    private async Task<PackResp?> Exchange(INetworkService service, PackReq envelope, bool showWaiting, CancellationToken cancellationToken)
    {
        // Kept in a local so that the panel is hidden on the same screen that showed it, even if
        // the property gives another one after the await.
        var screen = Screen;
        if (showWaiting)
            screen.ShowWaitingPanel();
        try
        {
            var reply = await service.RemoteCall(envelope.ToByteArray(), cancellationToken);
            long status = reply.StatusCode;
            // Success needs all three: a good status, a body that is not empty and a body that
            // parses as an envelope. An empty body with status 0 is thus reported as
            // UndefineException, 10.
            if (
                status == NetworkStatusCode.RemoteCallSuccess
                && reply.RawData is { Length: > 0 } bytes
                && Parse<PackResp>(bytes) is { } opened
            )
                return opened;
            // A reply that is not an envelope came from something in between, such as a captive portal.
            HandleStatusCode(status == NetworkStatusCode.RemoteCallSuccess ? NetworkStatusCode.UndefineException : status);
            return null;
        }
        finally
        {
            if (showWaiting)
                screen.HideWaitingPanel();
        }
    }

    /// <summary>
    /// A cancellation is only logged, because the caller asked for it. Other codes appear in the
    /// text, so a 404 reply shows the number 404.
    /// </summary>
    private void HandleStatusCode(long statusCode)
    {
        Logger.Warning(LogTagDef.Network, "HandleStatusCode {0}", statusCode);
        if (statusCode != NetworkStatusCode.Cancellation)
            Screen.AddTextNotificationId("ID_NETWORK_ERROR", statusCode);
    }

    private void HandleReturnCode(int ret)
    {
        Logger.Warning(LogTagDef.Network, "HandleReturnCode {0}", ret);
        // The session error goes first because it needs a restart rather than a text. A code
        // without an entry in the error table falls back to the general text with its number.
        if (ret == ServerReturnCode.SessionError)
            HandleSessionError();
        else if (ErrorMessageUtils.GetErrorMessage(ret, out string? textId))
            Screen.AddTextNotificationId(textId);
        else
            Screen.AddTextNotificationId("ID_NETWORK_ERROR", ret);
    }

    /// <summary>
    /// Returns null for malformed bytes. Empty input is valid protobuf and gives a message with
    /// default values, so an empty RespData counts as a reply, while Exchange has to check the
    /// envelope's length itself.
    /// </summary>
    private static T? Parse<T>(ReadOnlySpan<byte> bytes)
        where T : class, IMessage<T>, new()
    {
        try
        {
            var message = new T();
            message.MergeFrom(bytes);
            return message;
        }
        catch (InvalidProtocolBufferException)
        {
            return null;
        }
    }
}
