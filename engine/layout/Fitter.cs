namespace GameEngine;

/// <summary>
/// Resizes its object to the preferred size of its content, such as a text's lines or a list's rows; a list needs this to scroll. A
/// rectangle stretched by its anchors never gets smaller than the anchors make it.
/// </summary>
public class Fitter : Component, IFitter
{
    [Field]
    private bool _x;

    [Field]
    private bool _y;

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
