namespace Game.Network;

/// <summary>One call, with its position in the pipeline.</summary>
public class RPCRequest(TimeSpan expire, byte[] rawData, IRPCDecorator[] decorators) : RPCContext
{
    private int _decoratorIndex = -1;

    public TimeSpan Expire => expire;
    public byte[] RawData => rawData;

    public IRPCDecorator GetNextDecorator() => decorators[++_decoratorIndex];
}
