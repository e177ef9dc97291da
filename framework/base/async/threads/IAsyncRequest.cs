namespace Ostrel.Core.MultiThreading;

public interface IAsyncRequest<out TRet>
{
    /// <summary>Nothing until the request is done.</summary>
    TRet? Value { get; }
}
