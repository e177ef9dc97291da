/*
 * Checks the measures, shrinking, carets, missing letters and memory use of Text. Each test has a
 * TextStage of its own, some with several sharpnesses in turn. Measures are asked for directly,
 * partly before any frame, while layout by other components and drawing need a Step.
 */
using System.Numerics;
using GameEngine;

namespace Tests.Engine.Texts;

public sealed class TextTests
{
    [Fact]
    public void Sizes_are_known_at_once_and_the_same_in_every_window()
    {
        // A set keeps equal entries once, so three sharpnesses, each measured hidden and shown,
        // must agree to the last bit to leave a single entry.
        var sizes = new HashSet<(float, float, float)>();
        foreach (float sharpness in (float[])[.7f, 1, 2.5f])
        {
            using var stage = new TextStage(new HeadlessGraphics { PixelsPerUnit = sharpness });
            var text = stage.Add("Merge three equal things, 合并三个, to get a better one", 200);
            text.Object.Active = false;
            sizes.Add((text.PreferredWidth, text.PreferredHeight, text.GetHeight(120)));
            text.Object.Active = true;
            stage.Step();
            sizes.Add((text.PreferredWidth, text.PreferredHeight, text.GetHeight(120)));
        }
        var (width, height, narrow) = Assert.Single(sizes);
        Assert.True(width > 400 && height > 60 && narrow > height);
    }

    [Fact]
    public void A_text_as_wide_as_it_wants_to_be_stays_in_one_line()
    {
        using var stage = new TextStage();
        foreach (string words in (string[])["Collect", "24,850", "To win AVATARS", "Запустите игру снова"])
        {
            var text = stage.Add(words);
            // The rectangle is exactly as large as wanted, so the smallest rounding error would
            // break the line or shrink the text.
            text.Object.Rect!.SizeDelta = new(text.PreferredWidth, text.PreferredHeight);
            Assert.Equal((1, 20), (text.LineCount, text.ShownSize));
        }
    }

    [Fact]
    public void New_words_are_laid_out_before_they_are_drawn()
    {
        using var stage = new TextStage();
        var text = stage.Add("short", 100);
        text.Object.AddComponent<Fitter>().FitsHeight = true;
        stage.Step();
        float one = text.Object.Rect!.Size.Y;
        text.Value = "long enough for more than one line";
        // One step has to be enough: the fitter's height must already match the new number of
        // lines.
        stage.Step();
        Assert.Equal(one * text.LineCount, text.Object.Rect.Size.Y, .01f);
        Assert.True(text.LineCount > 2);
    }

    /// <summary>
    /// In a rectangle of 120 by 40 the words shrink to 17 and stay in one line. With a height of
    /// 400 they keep size 30 and wrap. The long word has the height as well, but shrinks to 17
    /// because it would have to be cut. At the least size of 12 a text stays even if it does not
    /// fit.
    /// </summary>
    [Theory]
    [InlineData("Collect", 200, 40, 10, 30, "fits")]
    [InlineData("Collect all of it", 120, 40, 10, 17, "small enough for one line")]
    [InlineData("Collect all of it", 120, 400, 10, 30, "high enough for lines")]
    [InlineData("Collect all of it, and then some more", 60, 20, 12, 12, "no smaller than the least size")]
    [InlineData("Donaudampfschifffahrt", 200, 400, 10, 17, "shrinks before a word is cut")]
    public void Shrinks_until_it_fits(string words, float width, float height, float least, float expected, string why)
    {
        using var stage = new TextStage();
        var text = stage.Add(words, width, height, 30);
        text.LeastSize = least;
        Assert.True(expected == text.ShownSize, $"{why}: {text.ShownSize}");
    }

    [Fact]
    public void Carets_are_found_where_they_stand()
    {
        using var stage = new TextStage();
        string letters = "Wi <b> 漢字 12\nzwei Zeilen";
        var text = stage.Add(letters, 100);
        // Otherwise <b> would be a mark, and the carets would not match the index in the string.
        text.ReadsMarks = false;
        Assert.InRange(text.LineCount, 3, 4);
        // The end of the text has a caret too, hence <=. The first caret of each further line is
        // left out. The point lies slightly right of and above the caret, so that it is clearly
        // within the line.
        for (int i = 0; i <= letters.Length; i++)
            if (text.GetCaret(i) is var caret && (i == 0 || text.GetCaret(i - 1).Y == caret.Y))
                Assert.Equal(i, text.FindCaret(caret + new Vector2(.1f, 3)));
        // Points far outside give the nearest end: above on the left the start, below on the right
        // the end.
        Assert.Equal(0, text.FindCaret(new(-5000, 5000)));
        Assert.Equal(letters.Length, text.FindCaret(new(5000, -5000)));
    }

    [Fact]
    public void Letters_that_no_font_has_are_boxes_and_one_log_line()
    {
        using var stage = new TextStage();
        int lines = 0;
        // The event is static and carries other lines as well, so only those that name this letter
        // count.
        void Count(EngineLogKind kind, string line) => lines += line.Contains("U+0378") ? 1 : 0;
        EngineLog.Written += Count;
        var text = stage.Add("");
        text.Object.Active = false;
        text.Value = "\u0378\u0379";
        stage.Step();
        Assert.Equal(0, lines); // hidden texts cost nothing
        // Measuring works while the text is hidden, with the width of the boxes.
        Assert.True(text.PreferredWidth > 10);
        text.Object.Active = true;
        stage.Step();
        // The same missing letter in another text must not be logged again.
        stage.Add("\u0378");
        stage.Step();
        EngineLog.Written -= Count;
        Assert.Equal(1, lines);
        Assert.False(GameLoop.Current.Fonts.CanWrite("a\u0378"));
        Assert.True(GameLoop.Current.Fonts.CanWrite("Pусский"));
        // Four vertices for each box: two in the first text and one in the second.
        Assert.Equal(4 * (2 + 1), stage.Graphics.LastFrame.Vertices.Length);
    }

    [Fact]
    public void A_standing_text_allocates_nothing()
    {
        using var stage = new TextStage();
        long Frames()
        {
            // These frames come before the measurement, so the first layout and drawing of a new
            // text do not count.
            for (int i = 0; i < 50; i++)
                stage.Step();
            long before = GC.GetAllocatedBytesForCurrentThread();
            for (int i = 0; i < 50; i++)
                stage.Step();
            return GC.GetAllocatedBytesForCurrentThread() - before;
        }
        long empty = Frames();
        var text = stage.Add("Level 13 reached! <color=red>Take</color> your gifts", 200);
        text.Style = "title";
        // Compared with the empty stage, as the loop's own frames may allocate.
        Assert.Equal(empty, Frames());
        long start = GC.GetAllocatedBytesForCurrentThread();
        // Setting the same words must not start a new layout, nor copy the string when reading it.
        text.Value = text.Value;
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - start);
    }
}
