using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>
/// The objects of one kind in a list, each for the index at which it stands. What leaves the window is parked far away and comes back for
/// another index: moving it costs nothing, while hiding it would wake and put to sleep all that is on it.
/// </summary>
/// <param name="group">The parent of all objects.</param>
/// <param name="place">Puts an object where its index belongs.</param>
internal sealed class SlotList(Component group, Action<RectTransform, int> place)
{
    private static readonly System.Numerics.Vector2 _parkingPlace = new(-999999);

    private readonly Dictionary<int, RectTransform> _live = [];
    private readonly Stack<RectTransform> _parked = new();
    private readonly List<string> _names = [];
    private int _count;
    private bool _isMixed;

    /// <summary>What all objects are copied from.</summary>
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

    /// <summary>The live ones are those from First on and before End.</summary>
    public int First { get; private set; }
    public int End { get; private set; }

    public Signal<RectTransform, int> Enabled { get; } = new();
    public Signal<RectTransform, int> Disabled { get; } = new();
    public Signal<int> BeforeEnabled { get; } = new();

    public int Count
    {
        get => _count;
        set
        {
            _count = value;
            while (_names.Count < value && Template is { } template)
                _names.Add($"{template.Name}_{_names.Count}"); // now, so that a list that glides makes nothing new
        }
    }

    /// <param name="again">Also tells of those that stay.</param>
    public void Show(int first, int end, bool again)
    {
        int kept = Math.Max(0, Math.Min(end, End) - Math.Max(first, First));
        for (int i = First; i < End; i++)
            if (again || i < first || i >= end)
                Disable(i, stays: i >= first && i < end);
        (First, End) = (first, end);
        BeforeEnabled.Raise(end - first - (again ? 0 : kept));
        // A listener may empty or shorten the list meanwhile.
        for (int i = first; i < End && i < _count; i++)
            if (again || !_live.ContainsKey(i))
                Enable(i);
    }

    public void Place()
    {
        foreach (var (index, item) in _live)
            if (index < _count)
                place(item, index);
    }

    /// <summary>Draws each object in front of the one before it. The tree is left alone while a list glides: too much depends on its order.</summary>
    public void Sort()
    {
        if (!_isMixed)
            return;
        _isMixed = false;
        for (int i = End - 1; i >= First; i--)
            if (_live.TryGetValue(i, out var item))
                item.SetAsFirstSibling();
    }

    public void Clear()
    {
        for (int i = First; i < End; i++)
        {
            if (!_live.TryGetValue(i, out var item))
                continue;
            Disabled.Raise(item, i);
            item.Object.Destroy();
        }
        (First, End) = (0, 0);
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
        item.AnchoredPosition = _parkingPlace;
        _parked.Push(item);
    }

    private void Enable(int index)
    {
        if (!_live.TryGetValue(index, out var item))
        {
            bool isNew = !_parked.TryPop(out item);
            item ??= Template!.Copy(group.Transform).Rect!;
            _live.Add(index, item);
            _isMixed = true;
            item.Object.Name = _names[index];
            place(item, index);
            if (isNew)
                item.Object.Active = true;
        }
        Enabled.Raise(item, index);
    }
}
