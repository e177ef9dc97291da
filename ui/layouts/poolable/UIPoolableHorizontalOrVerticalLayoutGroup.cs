using System.Numerics;
using GameEngine;

namespace Ostrel.UI.Layout.Poolable;

/// <summary>
/// A virtualized row or column. Each slot is as long as its object, or as the template if it never had one. A slot keeps its
/// length when its object is pooled, or the list would jump while scrolling. Objects are only moved, never resized.
/// </summary>
/// <param name="along">0 for a row, 1 for a column.</param>
public abstract class UIPoolableHorizontalOrVerticalLayoutGroup(int along) : UIPoolableLayoutGroup
{
    [Field]
    private float _gap;

    [Field("controlWidth")]
    private bool _childControlWidth;

    [Field("controlHeight")]
    private bool _childControlHeight;

    [Field("expandWidth")]
    private bool _childForceExpandWidth;

    [Field("expandHeight")]
    private bool _childForceExpandHeight;

    /// <summary>The last measured length of each item's object.</summary>
    private readonly Dictionary<int, LayoutNeeds> _measured = [];
    private readonly List<(float Start, float Length)> _slots = [];

    public float Spacing
    {
        get => _gap;
        set => Set(ref _gap, value);
    }

    /// <summary>When set, an item's width comes from its layout components instead of its rectangle.</summary>
    public bool ChildControlWidth
    {
        get => _childControlWidth;
        set => Set(ref _childControlWidth, value);
    }
    public bool ChildControlHeight
    {
        get => _childControlHeight;
        set => Set(ref _childControlHeight, value);
    }

    /// <summary>The slots of a row share the room that is left over.</summary>
    public bool ChildForceExpandWidth
    {
        get => _childForceExpandWidth;
        set => Set(ref _childForceExpandWidth, value);
    }
    public bool ChildForceExpandHeight
    {
        get => _childForceExpandHeight;
        set => Set(ref _childForceExpandHeight, value);
    }

    // The scale and reverse flags are only stored: placement does not read them.
    public bool ChildScaleWidth
    {
        get;
        set => Set(ref field, value);
    }
    public bool ChildScaleHeight
    {
        get;
        set => Set(ref field, value);
    }
    public bool ReverseArrangement
    {
        get;
        set => Set(ref field, value);
    }

    private protected override int Along => along;

    private float Gaps => _gap * Math.Max(0, ItemCount - 1);

    public override void ClearItems()
    {
        if (_measured.Count > 0)
            MarkDirty();
        _measured.Clear();
        base.ClearItems();
    }

    public override void ResetPrototype()
    {
        _measured.Clear();
        base.ResetPrototype();
    }

    protected override void Measure(int axis)
    {
        if (axis == along)
            MeasureLiveItems();
        var (min, preferred, flexible) = axis == along ? NeedsAlong() : NeedsAcross(axis);
        SetNeeds(axis, min + PaddingSum(axis), preferred + PaddingSum(axis), flexible > 0 ? flexible : -1);
    }

    private protected override void FindPlaces()
    {
        var all = NeedsAlong();
        float room = Rect.Size[along] - PaddingSum(along),
            // The blend between the slots' minimum lengths (0) and their preferred lengths (1).
            ease = all.Preferred > all.Min ? Math.Clamp((room - all.Min) / (all.Preferred - all.Min), 0, 1) : 0,
            share = all.Flexible > 0 ? Math.Max(0, room - all.Preferred) / all.Flexible : 0,
            start = StartOffset(along, LengthOf(all));
        var template = NeedsOfTemplate(along);
        _slots.Clear();
        for (int i = 0; i < ItemCount; i++)
        {
            _slots.Add((start, LengthOf(_measured.GetValueOrDefault(i, template))));
            start += _slots[i].Length + _gap;
        }

        float LengthOf(LayoutNeeds needs) => float.Lerp(needs.Min, needs.Preferred, ease) + needs.Flexible * share;
    }

    private protected override Rect AreaOf(int index) => Band(_slots[index].Start, _slots[index].Length);

    private protected override Rect FindWindow()
    {
        var window = base.FindWindow();
        return Band(window.Min[along], window.Size[along]);
    }

    private protected override void PlaceItem(RectTransform item, int index)
    {
        var (start, length) = _slots[index];
        PlaceChild(item, along, start + (length - item.Size[along]) * AlignmentFactor(along));
        PlaceChild(item, 1 - along, StartOffset(1 - along, item.Size[1 - along]));
    }

    private protected override void ShowItems(in Rect window, bool reEnable)
    {
        base.ShowItems(window, reEnable);
        if (MeasureLiveItems())
            MarkDirty();
    }

    /// <summary>A rectangle that is unbounded across the line, so that only the position along the line decides visibility.</summary>
    private Rect Band(float start, float length) =>
        along == 0 ? Everywhere with { X = start, Width = length } : Everywhere with { Y = start, Height = length };

    /// <summary>Returns true when the length of a slot changed.</summary>
    private bool MeasureLiveItems()
    {
        bool hasChanged = false;
        var template = NeedsOfTemplate(along);
        foreach (var (index, item) in Items)
        {
            var needs = NeedsOf(item, along);
            if (needs == _measured.GetValueOrDefault(index, template))
                continue;
            _measured[index] = needs;
            hasChanged = true;
            MarkItemsDirty();
        }
        return hasChanged;
    }

    private LayoutNeeds NeedsAlong()
    {
        var template = NeedsOfTemplate(along);
        var sum = new Vector3(Gaps, Gaps, 0);
        for (int i = 0; i < ItemCount; i++)
        {
            var (min, preferred, flexible) = _measured.GetValueOrDefault(i, template);
            sum += new Vector3(min, preferred, flexible);
        }
        return new(sum.X, sum.Y, sum.Z);
    }

    private LayoutNeeds NeedsAcross(int axis)
    {
        var most = ItemCount > 0 ? NeedsOfTemplate(axis) : default;
        foreach (var (_, item) in Items)
        {
            var (min, preferred, flexible) = NeedsOf(item, axis);
            most = new(Math.Max(most.Min, min), Math.Max(most.Preferred, preferred), Math.Max(most.Flexible, flexible));
        }
        return most;
    }

    private LayoutNeeds NeedsOfTemplate(int axis)
    {
        float size = MeasuredTemplate?.Size[axis] ?? 0;
        return new(size, size, 0);
    }

    private LayoutNeeds NeedsOf(RectTransform item, int axis)
    {
        var (controls, expands) = axis == 0 ? (_childControlWidth, _childForceExpandWidth) : (_childControlHeight, _childForceExpandHeight);
        var (min, preferred, flexible) = controls ? LayoutNeeds.Of(item, axis) : LayoutNeeds.None;
        if (preferred < 0)
            min = preferred = OwnSize(item, axis);
        return new(Math.Max(0, min), preferred, Math.Max(flexible, expands ? 1 : 0));
    }
}

public class UIPoolableHorizontalLayoutGroup() : UIPoolableHorizontalOrVerticalLayoutGroup(along: 0);

public class UIPoolableVerticalLayoutGroup() : UIPoolableHorizontalOrVerticalLayoutGroup(along: 1);
