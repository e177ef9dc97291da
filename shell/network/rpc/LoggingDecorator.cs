/*
 * Times the stages after it and writes a line when a call starts and when it completes or fails.
 * Exceptions are rethrown unchanged, because the error stage around it turns them into status
 * codes.
 */
using System.Diagnostics;
using Ostrel.Core.Loggers;

namespace Game.Network;

/// <summary>Logs the start and end of each call. The payload contains the session and is never logged.</summary>
public class LoggingDecorator : IRPCDecorator
{
    public async Task<RPCResponse> CallAsync(RPCRequest request, CancellationToken cancellationToken, RPCNext next)
    {
        long start = Stopwatch.GetTimestamp();
        // Without the property the log says "unknown", while HttpPostService appends nothing to
        // the address.
        string command = request.GetStringProperty(RPCContext.Command, "unknown");
        Logger.Debug("Start Network Request: {0}", command);
        try
        {
            var response = await next(request, cancellationToken);
            Logger.Debug(
                "Complete Network Request: {0} , Elapsed: {1}, Size: {2}",
                command,
                Stopwatch.GetElapsedTime(start),
                response.RawData?.Length ?? 0
            );
            return response;
        }
        catch (TimeoutException)
        {
            // Timeouts and cancellations are logged at a lower level than other errors and without
            // a stack trace. Their handlers must precede the general one.
            Logger.Info("Request Timeout: {0}", command);
            throw;
        }
        catch (OperationCanceledException)
        {
            Logger.Info("Request Canceled: {0}", command);
            throw;
        }
        catch (Exception exception)
        {
            Logger.Warning("RPC error: {0}\n<color=red>{1}</color>", exception.Message, exception.StackTrace);
            throw;
        }
    }
}
