/*
 * Draws one filled bar per line of the Text on the same object, reading size, colour and lines at
 * each draw so that it follows changes of the text.
 */
using GameEngine;

namespace Ostrel.UI;

/// <summary>Underlines each line of its object's text. The line is paler while pressed.</summary>
public class Underline : Graphic, IPointerDown, IPointerUp
{
    private const float PressedAlpha = .7f;

    private Text? _text;
    private bool _isPressed;

    public void OnPointerDown(PointerEvent e) => _isPressed = true;

    public void OnPointerUp(PointerEvent e) => _isPressed = false;

    protected override void OnAwake()
    {
        TakesTouches = true;
        _text = GetComponent<Text>();
    }

    protected override void Draw(Painter painter)
    {
        if (_text is null || _text.LetterCount == 0)
            return;
        // A tenth of the font size, rounded down, but at least 1: size 24 gives 2, size 8 gives 1.
        float height = Math.Max(1, MathF.Floor(_text.FontSize / 10));
        var color = _text.Color.WithAlpha(_text.Color.A * (_isPressed ? PressedAlpha : 1));
        for (int i = 0; i < _text.LineCount; i++)
        {
            var line = _text.GetLine(i);
            painter.Fill(new(line.X, line.Y - height * 2, line.Width, height), color);
        }
    }
}
