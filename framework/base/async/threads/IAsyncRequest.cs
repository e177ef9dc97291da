namespace Ostrel.Core.MultiThreading;

public interface IAsyncRequest<out TRet>
{
    /// <summary>The result; the default value until the request is done.</summary>
    TRet? Value { get; }
}
