namespace Game.Network;

/// <summary>The way to one server.</summary>
public interface INetworkService
{
    ServiceType GetServiceType();

    /// <summary>Never fails for reasons of the transport: the status code tells.</summary>
    Task<RPCResponse> RemoteCall(byte[] data, CancellationToken cancellationToken);

    /// <summary>Ends when no call is on its way.</summary>
    Task WaitForCommunicationComplete(CancellationToken token);

    void Close();
}
