namespace Hotfix.Engine.Views;

/// <summary>Stands in until there are views: none can be created.</summary>
public abstract class View
{
    public static Task<View?> CreateTopView(Type type, CancellationToken token, object? context = null) => Task.FromResult<View?>(null);

    public static Task<View?> CreateTopView(Type type, CancellationToken token, string path, bool loadSync = false, object? context = null) =>
        Task.FromResult<View?>(null);

    public static async Task<T?> CreateTopView<T>(CancellationToken token, object? context = null) where T : View =>
        await CreateTopView(typeof(T), token, context) as T;

    public static void WarmUp() { }

    public void Recycle() { }
    public Task WaitForRecycle(CancellationToken token) => Task.CompletedTask;
}
