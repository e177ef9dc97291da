namespace Game.Network;

/// <summary>The base of a service whose calls run through the given stages and end in the service itself.</summary>
public abstract class RPCDecorator : IRPCDecorator
{
    private readonly TimeSpan _expire;
    private readonly IRPCDecorator[] _decorators;

    protected RPCDecorator(TimeSpan expire, IRPCDecorator[] decorators)
    {
        _expire = expire;
        _decorators = [.. decorators, this];
    }

    public virtual Task<RPCResponse> RemoteCall(byte[] data, CancellationToken cancellationToken) =>
        InvokeRecursive(new(_expire, data, _decorators), cancellationToken);

    public abstract Task<RPCResponse> CallAsync(RPCRequest request, CancellationToken cancellationToken, RPCNext next);

    private static Task<RPCResponse> InvokeRecursive(RPCRequest request, CancellationToken cancellationToken) =>
        request.GetNextDecorator().CallAsync(request, cancellationToken, InvokeRecursive);
}
