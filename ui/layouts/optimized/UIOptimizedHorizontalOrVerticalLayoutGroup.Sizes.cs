using GameEngine;

namespace Ostrel.UI.Layout.Optimized;

// How the list sizes its items. By default they keep their own size.
public abstract partial class UIOptimizedHorizontalOrVerticalLayoutGroup
{
    [Field("controlWidth")]
    private bool _childControlWidth;

    [Field("controlHeight")]
    private bool _childControlHeight;

    [Field("expandWidth")]
    private bool _childForceExpandWidth;

    [Field("expandHeight")]
    private bool _childForceExpandHeight;

    /// <summary>When set, an item gets the preferred width of its layout components.</summary>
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

    /// <summary>When set together with <see cref="ChildControlWidth"/>, the items also take up the spare width.</summary>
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

    protected override float SizeOf(RectTransform child, int axis) =>
        Controls(axis) && LayoutNeeds.Of(child, axis).Preferred is >= 0 and var preferred ? preferred : base.SizeOf(child, axis);

    protected override bool Stretches(int axis) => Expands(axis) || base.Stretches(axis);

    protected override float Share(RectTransform child) =>
        Math.Max(base.Share(child), Expands(_axis) && child != _frontSpacer && child != _tailSpacer ? 1 : 0);

    private bool Controls(int axis) => axis == 0 ? _childControlWidth : _childControlHeight;

    private bool Expands(int axis) => Controls(axis) && (axis == 0 ? _childForceExpandWidth : _childForceExpandHeight);
}
