using Hotfix.Game.UI.Common;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// Room for one view of a shared pool. However often it is asked for while the pool still makes one, it takes one; what arrives when it is no
/// longer wanted goes back.
/// </summary>
public sealed class Borrowed<T>
    where T : GameObjectView
{
    private T? _view;
    private Task? _request;
    private bool _isWanted;

    /// <summary>Null while there is none.</summary>
    public T? View => _view == null ? null : _view;

    /// <summary>Null when it was given back meanwhile.</summary>
    public async Task<T?> Take()
    {
        _isWanted = true;
        if (View == null)
            await (_request is { IsCompleted: false } ? _request : _request = Fetch());
        return View;
    }

    public void GiveBack()
    {
        _isWanted = false;
        if (View is { } view)
            ViewPool<T>.Shared.Enqueue(view);
        _view = null;
    }

    /// <summary>The same after a farewell. Whoever asks for one meanwhile gets another.</summary>
    public async Task GiveBack(Func<T, Task> farewell)
    {
        _isWanted = false;
        if (View is not { } view)
            return;
        _view = null;
        await farewell(view);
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
