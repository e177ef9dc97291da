namespace GameEngine;

/// <summary>
/// Catches an exception and logs it as one error, so that the rest of the frame still runs. Cancellations are not logged.
/// </summary>
public static class Guard
{
    public static bool Run(Action action) => Run(action, static a => a());

    /// <summary>Passes state to the action, so that a static lambda avoids an allocation.</summary>
    public static bool Run<T>(T state, Action<T> action)
    {
        try
        {
            action(state);
            return true;
        }
        catch (Exception error)
        {
            Report(error, state);
            return false;
        }
    }

    /// <summary>Lets a task run without awaiting it and logs its failure.</summary>
    public static async void Forget(this Task task)
    {
        try
        {
            await task;
        }
        catch (Exception error)
        {
            Report(error, null);
        }
    }

    public static void Report(Exception error, object? where)
    {
        if (error is System.Reflection.TargetInvocationException { InnerException: { } inner })
            error = inner;
        if (error is not OperationCanceledException)
            EngineLog.Error(where is null ? error.ToString() : $"{where}: {error}");
    }
}
