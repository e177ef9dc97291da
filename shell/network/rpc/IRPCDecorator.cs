namespace Game.Network;

/// <summary>The stages after this one.</summary>
public delegate Task<RPCResponse> RPCNext(RPCRequest request, CancellationToken cancellationToken);

/// <summary>A stage of a call. It adds its own part around the stages after it.</summary>
public interface IRPCDecorator
{
    Task<RPCResponse> CallAsync(RPCRequest request, CancellationToken cancellationToken, RPCNext next);
}
