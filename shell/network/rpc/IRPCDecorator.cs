namespace Game.Network;

/// <summary>Calls the remaining stages of the pipeline.</summary>
public delegate Task<RPCResponse> RPCNext(RPCRequest request, CancellationToken cancellationToken);

/// <summary>A stage of the request pipeline, which wraps the stages after it.</summary>
public interface IRPCDecorator
{
    Task<RPCResponse> CallAsync(RPCRequest request, CancellationToken cancellationToken, RPCNext next);
}
