namespace Game.Network;

/// <summary>The states of a service that keeps a connection open. The HTTP service has none.</summary>
public enum ConnectStatus
{
    Closed = 0,
    Connecting = 1,
    Connected = 2,
}
