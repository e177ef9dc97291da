using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>
/// The pooled objects of one template in a list, by index. An object that leaves the viewport is moved far off screen until it is
/// reused: moving is cheap, while deactivating it would disable and later enable all of its components.
/// </summary>
/// <param name="group">The parent of all objects.</param>
/// <param name="areaOf">Returns the rectangle of an index, measured from the list's upper left corner to the right and downwards.</param>
/// <param name="place">Puts an object where its index belongs.</param>
internal sealed class SlotList(Component group, Func<int, Rect> areaOf, Action<RectTransform, int> place)
{
    private static readonly Vector2 InvisiblePosition = new(-999999);

    private readonly Dictionary<int, RectTransform> _live = [];
    private readonly Stack<RectTransform> _parked = new();
    private readonly List<string> _names = [];

    /// <summary>The indexes that are shown now and those to be shown next, both ascending.</summary>
    private readonly List<int> _shown = [],
        _wanted = [];
    private int _count;

    /// <summary>True when an object was added since the last <see cref="Sort"/>.</summary>
    public bool IsMixed { get; private set; }

    /// <summary>The template from which the objects are copied.</summary>
    public SceneObject? Template
    {
        get;
        set
        {
            field = value;
            _names.Clear();
            Count = _count;
        }
    }

    /// <summary>The lowest and the highest index that has an object; -1, -1 when none has.</summary>
    public Vector2 Range => _shown.Count > 0 ? new(_shown[0], _shown[^1]) : new(-1);

    public UIPoolableLayoutGroup.UIPoolableLayoutGroupEvent Enabled { get; } = new();
    public UIPoolableLayoutGroup.UIPoolableLayoutGroupEvent Disabled { get; } = new();
    public UIPoolableLayoutGroup.BeforeItemsEnabledEvent BeforeEnabled { get; } = new();

    public int Count
    {
        get => _count;
        set
        {
            _count = value;
            while (_names.Count < value && Template is { } template)
                _names.Add($"{template.Name}_{_names.Count}"); // in advance, so that scrolling allocates nothing
        }
    }

    public Dictionary<int, RectTransform>.Enumerator GetEnumerator() => _live.GetEnumerator();

    /// <summary>Gives objects to the indexes that overlap the viewport and returns all other objects to the pool.</summary>
    /// <param name="again">Also raises the events for the indexes that stay visible.</param>
    public void Show(in Rect window, bool again)
    {
        _wanted.Clear();
        for (int i = 0; i < _count; i++)
            if (areaOf(i).Overlaps(window))
                _wanted.Add(i);
        int coming = _wanted.Count;
        // The loops use indexes because a listener may clear or shorten the list meanwhile.
        for (int i = 0; i < _shown.Count; i++)
        {
            bool stays = _wanted.BinarySearch(_shown[i]) >= 0;
            if (stays && !again)
                coming--;
            else
                Disable(_shown[i], stays);
        }
        _shown.Clear();
        _shown.AddRange(_wanted);
        BeforeEnabled.Raise(coming);
        for (int i = 0; i < _shown.Count && _shown[i] < _count; i++)
            if (again || !_live.ContainsKey(_shown[i]))
                Enable(_shown[i]);
    }

    public void Place()
    {
        foreach (var (index, item) in _live)
            if (index < _count)
                place(item, index);
    }

    /// <summary>Moves the objects behind or in front of all their siblings, in index order.</summary>
    public void Sort(bool inFront = false)
    {
        IsMixed = false;
        for (int i = 0; i < _shown.Count; i++)
        {
            if (!_live.TryGetValue(_shown[inFront ? i : ^(i + 1)], out var item))
                continue;
            if (inFront)
                item.SetAsLastSibling();
            else
                item.SetAsFirstSibling();
        }
    }

    public void Clear()
    {
        for (int i = 0; i < _shown.Count; i++)
        {
            if (!_live.TryGetValue(_shown[i], out var item))
                continue;
            Disabled.Raise(item, _shown[i]);
            item.Object.Destroy();
        }
        _shown.Clear();
        _live.Clear();
        while (_parked.TryPop(out var item))
            item.Object.Destroy();
    }

    private void Disable(int index, bool stays)
    {
        if (!_live.TryGetValue(index, out var item))
            return;
        Disabled.Raise(item, index);
        if (stays || !_live.Remove(index))
            return;
        if (index >= _count)
        {
            item.Object.Destroy();
            return;
        }
        item.AnchoredPosition = InvisiblePosition;
        _parked.Push(item);
    }

    private void Enable(int index)
    {
        if (!_live.TryGetValue(index, out var item))
        {
            bool isNew = !_parked.TryPop(out item);
            item ??= Template!.Copy(group.Transform).Rect!;
            _live.Add(index, item);
            IsMixed = true;
            item.Object.Name = _names[index];
            place(item, index);
            if (isNew)
                item.Object.Active = true;
        }
        Enabled.Raise(item, index);
    }
}
