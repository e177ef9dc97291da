namespace GameEngine;

/// <summary>How an object behaves among its neighbours in a row, a column or a grid.</summary>
public sealed class LayoutItem : Component, ILayoutElement
{
    [Field]
    private float _grow = -1;

    [Field]
    private bool _free;

    /// <summary>Its share of the room that is left over in a row or a column.</summary>
    public float Grow
    {
        get => _grow;
        set
        {
            _grow = value;
            MarkDirty();
        }
    }

    /// <summary>It stays out of the layout and keeps its own place.</summary>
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
