using GameEngine;

namespace Hotfix.Game.UI.Common;

/// <summary>Views of one class that are used again and again, such as effects. There is one pool for each class.</summary>
public sealed class ViewPool<T>
    where T : GameObjectView
{
    private readonly Queue<T> _objects = new();
    private View? _factory;
    private Transform? _parent;

    public static ViewPool<T> Shared { get; } = new();

    /// <summary>From now on the views are made by this one and wait below this parent. So many are made at once, less those that wait already.</summary>
    public async Task PreloadViews(View factory, Transform parent, int count)
    {
        (_factory, _parent) = (factory, parent);
        for (int missing = count - _objects.Count; missing > 0; missing--)
            if (await Create() is { } view)
                Enqueue(view);
    }

    /// <summary>As it was when it was given back, or a new one.</summary>
    public Task<T?> Dequeue() => _objects.TryDequeue(out var view) ? Task.FromResult<T?>(view) : Create();

    /// <summary>One that waits already is not taken twice, or two would share it.</summary>
    public void Enqueue(T view)
    {
        if (_objects.Contains(view))
            return;
        view.PlaceToParent(_parent, worldPositionStays: false);
        _objects.Enqueue(view);
    }

    /// <summary>Ends those that wait.</summary>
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
