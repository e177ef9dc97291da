namespace GameEngine;

/// <summary>Keeps a fault where it happens: one error line, and everybody else goes on. A cancellation is no fault.</summary>
public static class Guard
{
    public static bool Run(Action action) => Run(action, static a => a());

    /// <summary>With a static lambda nothing is allocated.</summary>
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

    /// <summary>For work that nobody awaits: it runs on the caller's stack up to its first real wait, and its failure ends here.</summary>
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
