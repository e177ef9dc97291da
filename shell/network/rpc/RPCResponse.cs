namespace Game.Network;

/// <summary>The raw reply of a call, or the status code of its failure.</summary>
public class RPCResponse(long statusCode, byte[]? rawData) : RPCContext
{
    public RPCResponse(byte[] rawData)
        : this(NetworkStatusCode.RemoteCallSuccess, rawData) { }

    /// <summary>One of <see cref="NetworkStatusCode"/>, or the status of a failed HTTP reply.</summary>
    public long StatusCode => statusCode;
    public byte[]? RawData => rawData;

    public static RPCResponse FromStatusCode(long statusCode) => new(statusCode, null);
}
