namespace Game.Network;

/// <summary>One call on its way through the stages of a service.</summary>
public class RPCRequest(TimeSpan expire, byte[] rawData, IRPCDecorator[] decorators) : RPCContext
{
    private int _decoratorIndex = -1;

    public TimeSpan Expire => expire;
    public byte[] RawData => rawData;

    public IRPCDecorator GetNextDecorator() => decorators[++_decoratorIndex];
}
