/*
 * Checks the marks within a text, such as color, b and size: which letters remain, how they are
 * coloured and how they change its measures. The texts stand on one shared stage. Colours are read
 * from the vertices of the last frame, measures from the text itself.
 */
namespace Tests.Engine.Texts;

public sealed class MarkTests : IDisposable
{
    /// <summary>
    /// Packed with red in the lowest byte, so #1ef146 becomes 0xff46f11e.
    /// </summary>
    private const uint Plain = 0xff4a7a7a,
        Red = 0xff0000ff,
        Green = 0xff46f11e;
    private readonly TextStage _stage = new();

    public void Dispose() => _stage.Dispose();

    /// <summary>
    /// One character per remaining letter names its colour: R red, G green, P the text's own. Null
    /// checks the letters only.
    /// </summary>
    [Theory]
    [InlineData("<color=#1ef146>ab</color>c", "abc", "GGP", "hexadecimal")]
    [InlineData("<color=\"#1ef146\">ab</color>c", "abc", "GGP", "with quotation marks")]
    [InlineData("<color=red>a</color>/c", "a/c", "RPP", "by name")]
    [InlineData("<color=red>a<color=#1ef146>b</color>c</color>d", "abcd", "RGRP", "one inside the other")]
    [InlineData("<color=red><b>a</b>b", "ab", "RR", "what is not closed lasts to the end")]
    [InlineData("1 < 2 <c> <color=hue>", "1 < 2 <c> <color=hue>", null, "what is no mark is text")]
    [InlineData("</b>", "</b>", null, "nothing to close")]
    public void Marks_colour_letters(string words, string letters, string? colours, string why)
    {
        var text = _stage.Add(words);
        text.Color = new(0x7a / 255f, 0x7a / 255f, 0x4a / 255f);
        Assert.True(letters.Length == text.LetterCount, why);
        // Marks must take no room, so the bare letters are equally wide. Bold letters may differ
        // and are left out.
        Assert.True(text.PreferredWidth == _stage.Add(letters).PreferredWidth || words.Contains("<b>"), why);
        if (colours is null)
            return;
        // The line above put a second text on the stage. As last sibling this one is drawn last,
        // so its vertices are at the end of the frame, four for each letter.
        text.Transform.SetAsLastSibling();
        _stage.Step();
        var vertices = _stage.Graphics.LastFrame.Vertices[^(letters.Length * 4)..];
        for (int i = 0; i < letters.Length; i++)
            Assert.True(
                vertices[i * 4].Color
                    == colours[i] switch
                    {
                        'R' => Red,
                        'G' => Green,
                        _ => Plain,
                    },
                $"{why}: letter {i} is {vertices[i * 4].Color:x}"
            );
    }

    [Fact]
    public void Sizes_count_with_the_text_and_shrink_with_it()
    {
        var text = _stage.Add("a<size=40>a</size>");
        float single = _stage.Add("a").PreferredWidth;
        // A letter of size 40 is twice as wide as one of 20, which makes 1 + 2 = 3 widths.
        Assert.Equal(single * 3, text.PreferredWidth, .01f);
        Assert.Equal(_stage.Add("a", size: 40).PreferredHeight, text.PreferredHeight, .01f);
        text.LeastSize = 5;
        // Half of the wanted 3 widths, so the text shrinks from 20 to about 10. The marked letter
        // shrinks along and stays twice as high.
        text.Object.Rect!.SetWidth(single * 1.5f);
        text.Wrap = false;
        Assert.Equal(10, text.ShownSize, 1.5f);
        Assert.Equal(text.ShownSize * 2, text.GetLine(0).Height, .01f);
    }

    [Fact]
    public void What_players_type_has_no_marks()
    {
        var text = _stage.Add("<b>a</b>");
        Assert.Equal(1, text.LetterCount);
        text.ReadsMarks = false;
        // Read as plain text the marks count too: 3 + 1 + 4 letters.
        Assert.Equal(8, text.LetterCount);
    }
}
