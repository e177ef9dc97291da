namespace GameEngine;

/// <summary>Layout options of a child in a row, column or grid.</summary>
public sealed class LayoutItem : Component, ILayoutElement
{
    [Field]
    private float _grow = -1;

    [Field]
    private bool _free;

    /// <summary>The child's weight when spare room in a row or column is shared out.</summary>
    public float Grow
    {
        get => _grow;
        set
        {
            _grow = value;
            MarkDirty();
        }
    }

    /// <summary>When set, the layout ignores the child.</summary>
    public bool Free
    {
        get => _free;
        set
        {
            _free = value;
            MarkDirty();
        }
    }

    public float MinWidth => -1;
    public float PreferredWidth => -1;
    public float FlexibleWidth => _grow;
    public float MinHeight => -1;
    public float PreferredHeight => -1;
    public float FlexibleHeight => _grow;

    protected override void OnEnabled() => MarkDirty();

    private void MarkDirty()
    {
        if (Transform is RectTransform rect)
            GameLoop.Current.Layout.MarkDirty(rect);
    }
}
