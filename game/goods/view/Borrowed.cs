using Hotfix.Game.UI.Common;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// Holds at most one view from a shared pool. Concurrent requests share one view, and a view that arrives after <see cref="Return()"/> goes
/// straight back to the pool.
/// </summary>
public sealed class Borrowed<T>
    where T : GameObjectView
{
    private T? _view;
    private Task? _request;
    private bool _isWanted;

    /// <summary>Null while no view is held.</summary>
    public T? View => _view == null ? null : _view;

    /// <summary>Returns null when <see cref="Return()"/> was called during the wait.</summary>
    public async Task<T?> Rent()
    {
        _isWanted = true;
        if (View == null)
            await (_request is { IsCompleted: false } ? _request : _request = Fetch());
        return View;
    }

    public void Return()
    {
        _isWanted = false;
        if (View is { } view)
            ViewPool<T>.Shared.Enqueue(view);
        _view = null;
    }

    /// <summary>Returns the view after its exit animation. A call of <see cref="Rent"/> meanwhile gets another view.</summary>
    public async Task Return(Func<T, Task> exitAnimation)
    {
        _isWanted = false;
        if (View is not { } view)
            return;
        _view = null;
        await exitAnimation(view);
        ViewPool<T>.Shared.Enqueue(view);
    }

    private async Task Fetch()
    {
        var view = await ViewPool<T>.Shared.Dequeue();
        if (_isWanted)
            _view = view;
        else if (view != null)
            ViewPool<T>.Shared.Enqueue(view);
    }
}
