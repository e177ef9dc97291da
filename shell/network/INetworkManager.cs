using Clientproto;
using Google.Protobuf;

namespace Game.Network;

/// <summary>Sends all server requests and keeps the server clock. Times are seconds since 1970.</summary>
public interface INetworkManager
{
    /// <summary>Empty before the login.</summary>
    string GetPlayerUID();

    /// <summary>Sets the uid and session that every later request carries.</summary>
    void SetHttpContext(string uid, string session);

    /// <summary>Sets the address for requests to this server.</summary>
    void AddHttpPostService(string url, ServiceType serviceType, ServerType serverType);

    /// <summary>By default the request goes to the game server and shows the waiting panel.</summary>
    Task<Response> SendHttpRequest<TRequest, TResponse>(
        ID cmd,
        TRequest request,
        CancellationToken cancellationToken,
        NetworkOptions? options = null
    )
        where TRequest : IMessage<TRequest>
        where TResponse : class, IMessage<TResponse>, new();

    long GetGameServerStamp();

    /// <summary>Returns the server time without the offset of <see cref="SetStampOffset"/>.</summary>
    long GetRealGameServerStamp();

    /// <summary>Returns the server time with fractions of a second.</summary>
    double GetGameServerStampFloat();

    /// <summary>Returns the server time in the local time zone.</summary>
    DateTime GetGameServerDateTime();

    /// <summary>Returns the start of the current server day, when daily content resets.</summary>
    long GetGameServerUpdateStamp();
    DateTime GetGameServerUpdateDateTime();

    /// <summary>Returns the start of the server day that contains this time.</summary>
    long GetUpdateStamp(long timestamp);
    DateTime GetUpdateDateTime(long timestamp);

    /// <summary>Sets the server's time zone in hours east of UTC.</summary>
    void SetServerTimeZoneInfo(int zoneOffset);

    /// <summary>Shifts the clock for testing. The offset is stored and survives restarts.</summary>
    void SetStampOffset(long offset);
    void ResetStampOffset();

    /// <summary>Completes when no request to this server is pending.</summary>
    Task WaitForCommunicationComplete(CancellationToken token, ServiceType serviceType, ServerType serverType);
}
