using Clientproto;
using Google.Protobuf;

namespace Game.Network;

/// <summary>The game's only door to its servers, and its only clock. Times are seconds since 1970.</summary>
public interface INetworkManager
{
    /// <summary>Empty before the login.</summary>
    string GetPlayerUID();

    /// <summary>Every later request carries both.</summary>
    void SetHttpContext(string uid, string session);

    /// <summary>From now on requests to this server go to this address.</summary>
    void AddHttpPostService(string url, ServiceType serviceType, ServerType serverType);

    /// <summary>Without options: to the game server, with the waiting panel.</summary>
    Task<Response> SendHttpRequest<TRequest, TResponse>(
        ID cmd,
        TRequest request,
        CancellationToken cancellationToken,
        NetworkOptions? options = null
    )
        where TRequest : IMessage<TRequest>
        where TResponse : class, IMessage<TResponse>, new();

    long GetGameServerStamp();

    /// <summary>Without what <see cref="SetStampOffset"/> added.</summary>
    long GetRealGameServerStamp();

    /// <summary>With fractions.</summary>
    double GetGameServerStampFloat();

    /// <summary>Local time.</summary>
    DateTime GetGameServerDateTime();

    /// <summary>The server's day began at this time; daily things begin anew with it.</summary>
    long GetGameServerUpdateStamp();
    DateTime GetGameServerUpdateDateTime();

    /// <summary>The beginning of the server's day that holds this time.</summary>
    long GetUpdateStamp(long timestamp);
    DateTime GetUpdateDateTime(long timestamp);

    /// <summary>Hours east of UTC.</summary>
    void SetServerTimeZoneInfo(int zoneOffset);

    /// <summary>Moves the clock, also for later starts: a help for testing.</summary>
    void SetStampOffset(long offset);
    void ResetStampOffset();

    /// <summary>Ends when this server owes no reply.</summary>
    Task WaitForCommunicationComplete(CancellationToken token, ServiceType serviceType, ServerType serverType);
}
