using GameEngine;

namespace Tests.Engine.Texts;

/// <summary>A screen to put texts on.</summary>
public sealed class TextStage : IDisposable
{
    private readonly TestLoop _loop;
    private readonly SceneObject _screen;

    public TextStage(HeadlessGraphics? graphics = null)
    {
        _loop = new(graphics: graphics);
        _screen = new("Screen", rect: true);
        _screen.Rect!.SizeDelta = new(ScreenSize.Width, ScreenSize.Height);
        _screen.Transform.LocalScale = new(1 / ScreenSize.UnitsPerWorldUnit);
        _screen.AddComponent<Canvas>().Camera = new SceneObject("Camera").AddComponent<Camera>();
    }

    public HeadlessGraphics Graphics => _loop.World.Graphics;

    public void Step() => _loop.Step();

    public void Dispose() => _loop.Dispose();

    /// <summary>Adds a text at the centre of the screen. By default it does not shrink.</summary>
    public Text Add(string words, float width = 1000, float height = 700, float size = 20)
    {
        var made = new SceneObject("Text", _screen.Transform, rect: true);
        made.Rect!.SizeDelta = new(width, height);
        var text = made.AddComponent<Text>();
        (text.FontSize, text.LeastSize, text.Alignment, text.Value) = (size, size, Alignment.TopLeft, words);
        return text;
    }

    /// <summary>The lines as they are shown, without the spaces at their ends.</summary>
    public static string[] LinesOf(Text text, string letters)
    {
        var lines = new List<string>();
        float last = float.NaN;
        for (int i = 0; i < letters.Length; i++)
        {
            float y = text.GetCaret(i).Y;
            if (y != last)
                lines.Add("");
            last = y;
            lines[^1] += letters[i];
        }
        return [.. lines.Select(line => line.TrimEnd(' ', '\n'))];
    }
}
