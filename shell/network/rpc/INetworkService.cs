namespace Game.Network;

/// <summary>A connection to one server.</summary>
public interface INetworkService
{
    ServiceType GetServiceType();
    bool Connected();
    Task Connect(params object[] args);
    Task Reconnect();

    /// <summary>Transport failures are reported in the status code and never thrown.</summary>
    Task<RPCResponse> RemoteCall(byte[] data, CancellationToken cancellationToken);

    /// <summary>Completes when no call is pending.</summary>
    Task WaitForCommunicationComplete(CancellationToken token);

    void Close();
}
