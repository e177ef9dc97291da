namespace GameEngine;

/// <summary>
/// Gives its object the size that the content asks for: a text as high as its lines, a list as long as its rows. Without one, lists do not
/// scroll. What is stretched by its anchors never gets smaller than they make it.
/// </summary>
public class Fitter : Component, IFitter
{
    [Field]
    private bool _x;

    [Field]
    private bool _y;

    public bool FitsWidth
    {
        get => _x;
        set
        {
            _x = value;
            MarkDirty();
        }
    }
    public bool FitsHeight
    {
        get => _y;
        set
        {
            _y = value;
            MarkDirty();
        }
    }

    bool IFitter.Fits(int axis) => axis == 0 ? _x : _y;

    protected override void OnEnabled() => MarkDirty();

    private void MarkDirty()
    {
        if (Transform is not RectTransform rect)
            return;
        rect.Layout.HasLayout = true;
        GameLoop.Current.Layout.MarkDirty(rect);
    }
}
