using GameEngine;

namespace Hotfix.Game.UI.Common;

/// <summary>A pool of reusable views, such as effects. There is one pool for each view class.</summary>
public sealed class ViewPool<T>
    where T : GameObjectView
{
    private readonly Queue<T> _objects = new();
    private View? _factory;
    private Transform? _parent;

    public static ViewPool<T> Shared { get; } = new();

    /// <summary>Sets the view that creates pooled views and their parent, then fills the pool up to the count.</summary>
    public async Task PreloadViews(View factory, Transform parent, int count)
    {
        (_factory, _parent) = (factory, parent);
        for (int missing = count - _objects.Count; missing > 0; missing--)
            if (await Create() is { } view)
                Enqueue(view);
    }

    /// <summary>Returns the oldest idle view, unchanged, or creates a new one.</summary>
    public Task<T?> Dequeue() => _objects.TryDequeue(out var view) ? Task.FromResult<T?>(view) : Create();

    /// <summary>Ignores a view that is already in the pool, or two callers would later share it.</summary>
    public void Enqueue(T view)
    {
        if (_objects.Contains(view))
            return;
        view.PlaceToParent(_parent, worldPositionStays: false);
        _objects.Enqueue(view);
    }

    /// <summary>Recycles the idle views and forgets the factory.</summary>
    public void RecycleViews()
    {
        foreach (var view in _objects)
            view.Recycle();
        _objects.Clear();
        (_factory, _parent) = (null, null);
    }

    private Task<T?> Create() =>
        _factory?.CreateSubView<T>(_parent) ?? throw new InvalidOperationException($"PreloadViews of {typeof(T)} comes first");
}
