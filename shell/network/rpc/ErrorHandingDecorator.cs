/*
 * Awaits the rest of the pipeline as its outermost stage, so an exception from a later stage ends
 * here as a response without data.
 */
namespace Game.Network;

/// <summary>Turns every failure into a status code, so that callers only read the reply.</summary>
public class ErrorHandingDecorator : IRPCDecorator
{
    public async Task<RPCResponse> CallAsync(RPCRequest request, CancellationToken cancellationToken, RPCNext next)
    {
        try
        {
            return await next(request, cancellationToken);
        }
        catch (Exception exception)
        {
            // A failed reply keeps its HTTP status, such as 404. An HttpRequestException without
            // one, such as a refused connection, becomes UndefineException, 10.
            return RPCResponse.FromStatusCode(
                exception switch
                {
                    TimeoutException => NetworkStatusCode.Timeout,
                    OperationCanceledException => NetworkStatusCode.Cancellation,
                    HttpRequestException { StatusCode: { } status } => (long)status,
                    _ => NetworkStatusCode.UndefineException,
                }
            );
        }
    }
}
