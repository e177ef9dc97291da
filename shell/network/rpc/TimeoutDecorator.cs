using GameEngine;

namespace Game.Network;

/// <summary>Limits a call in game time: a game that stands still waits for its reply.</summary>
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
