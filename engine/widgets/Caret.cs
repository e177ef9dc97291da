using System.Numerics;

namespace GameEngine;

/// <summary>Draws an input field's blinking caret and its selection highlight.</summary>
internal sealed class Caret : Graphic
{
    private const float Width = 2.5f;

    private Text? _label;
    private int _caret,
        _anchor;
    private double _placed;

    /// <summary>Adds a caret that covers the label and shares its coordinates.</summary>
    public static Caret Add(Text label)
    {
        var place = new SceneObject("Caret", label.Transform, rect: true).Rect!;
        (place.AnchorMin, place.AnchorMax, place.SizeDelta) = (Vector2.Zero, Vector2.One, Vector2.Zero);
        place.Pivot = ((RectTransform)label.Transform).Pivot;
        var caret = place.Object.AddComponent<Caret>();
        caret._label = label;
        return caret;
    }

    /// <summary>The indexes refer to the visible part of the text; the anchor may lie outside it.</summary>
    public void Place(int caret, int anchor)
    {
        (_caret, _anchor) = (caret, Math.Clamp(anchor, 0, _label!.Value.Length));
        _placed = GameLoop.Current.Clock.RealTime;
    }

    protected internal override void Draw(Painter painter)
    {
        if (_label == null)
            return;
        Vector2 caret = _label.GetCaret(_caret),
            anchor = _label.GetCaret(_anchor);
        float size = _label.ShownSize,
            bottom = caret.Y - size * .25f,
            height = size * 1.15f;
        if (_caret != _anchor)
            painter.Fill(new(Math.Min(caret.X, anchor.X), bottom, Math.Abs(caret.X - anchor.X), height), _label.Color.WithAlpha(.3f));
        if ((GameLoop.Current.Clock.RealTime - _placed) % 1 < .6)
            painter.Fill(new(caret.X - Width / 2, bottom, Width, height), _label.Color);
    }
}
