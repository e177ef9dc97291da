using GameEngine;

namespace Game.Network;

/// <summary>Times a call out in game time, so a game that is not stepping keeps waiting for its reply.</summary>
public class TimeoutDecorator : IRPCDecorator
{
    public async Task<RPCResponse> CallAsync(RPCRequest request, CancellationToken cancellationToken, RPCNext next)
    {
        using var limited = CancellationTokenSource.CreateLinkedTokenSource(cancellationToken);
        var limit = GameLoop.Current.Timers.Start((float)request.Expire.TotalSeconds, limited.Cancel);
        try
        {
            return await next(request, limited.Token);
        }
        catch (OperationCanceledException exception) when (!cancellationToken.IsCancellationRequested)
        {
            throw new TimeoutException(null, exception);
        }
        finally
        {
            limit?.Cancel();
        }
    }
}
