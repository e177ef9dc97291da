/*
 * Checks where Text breaks its lines in several languages. A test puts words of size 20 on the
 * shared stage with a given width, and TextStage.LinesOf rebuilds the lines from the heights of
 * the carets. Expected lines are joined with a bar, and the last argument says which rule a case
 * is about.
 */
using GameEngine;

namespace Tests.Engine.Texts;

public sealed class LineBreakTests : IDisposable
{
    private readonly TextStage _stage = new();

    public void Dispose() => _stage.Dispose();

    [Theory]
    [InlineData("Merge three to get a better one", 160, "Merge three to|get a better one", "words stay whole")]
    [InlineData("Merge\n\nthree", 160, "Merge||three", "own breaks, an empty line too")]
    [InlineData("Merge\r\nthree", 160, "Merge|three", "a file from another system")]
    [InlineData("one  two     ", 40, "one|two", "spaces hang over the end")]
    [InlineData("Donaudampfschiff", 100, "Donauda|mpfschiff", "what is wider than a line is cut")]
    [InlineData("a well-known merge-game", 120, "a well-|known|merge-|game", "a hyphen may end a line")]
    [InlineData("from 10 to -5", 112, "from 10 to|-5", "a minus belongs to its number")]
    [InlineData("Relance le jeu !", 135, "Relance le|jeu !", "French writes a space before its marks")]
    [InlineData("Il dit « bonjour »", 118, "Il dit|« bonjour »", "and inside its quotation marks")]
    [InlineData("слово — слово", 90, "слово —|слово", "no line begins with a dash")]
    [InlineData("다시 시작해 주세요", 90, "다시|시작해|주세요", "Korean keeps its words whole")]
    public void Lines_end_where_they_may(string words, float width, string expected, string why)
    {
        var text = _stage.Add(words, width);
        // The caret index counts a line break as one letter, so \r\n has to become \n here, or the
        // letters after it would be off by one.
        string[] lines = TextStage.LinesOf(text, words.ReplaceLineEndings("\n"));
        Assert.True(expected == string.Join('|', lines), $"{why}: {string.Join('|', lines)}");
    }

    [Theory]
    [InlineData("登录没有成功，请重新启动游戏。（合并三个物品）就能得到“更好”的物品！")]
    [InlineData("ログインできませんでした。「ゲーム」を始めなおしてください、ちょっと待って……！")]
    public void Chinese_and_Japanese_break_anywhere_but_around_their_marks(string words)
    {
        // At size 20 these widths hold from 4 to almost 20 full-width letters, so the marks fall
        // at many different places of a line.
        for (int width = 80; width < 400; width += 7)
        {
            string[] lines = TextStage.LinesOf(_stage.Add(words, width), words);
            // No letter may be lost or doubled by breaking.
            Assert.Equal(words, string.Concat(lines));
            Assert.DoesNotContain(lines, line => "，。、）”」！…ーっょ".Contains(line[0]) || "（“「".Contains(line[^1]));
            // Breaking early to keep marks together is allowed, but not by much: at width 325 a
            // line needs more than 135 / 20, so at least 7 letters. The last line may be short.
            Assert.All(lines[..^1], line => Assert.True(line.Length * 20 > width * .6 - 60, $"{line} at {width} could hold more"));
        }
    }

    /// <summary>
    /// A width of 180 holds 9 full-width letters. なくなることはあり fills them exactly and is cut there. In
    /// the first case 12 would fit, but the line ends after 10 because 尽き would be torn from its
    /// phrase.
    /// </summary>
    [Theory]
    [InlineData(
        "ときどき休みますが、尽きることはありません。",
        240,
        "ときどき休みますが、|尽きることはありません。",
        "not within ありません"
    )]
    [InlineData(
        "杖を集めてあかりをため、霧をタップしましょう。",
        180,
        "杖を集めてあかりを|ため、霧を|タップしましょう。",
        "を ends a phrase, also before hiragana"
    )]
    [InlineData("「注文」を押して料理を作る。", 110, "「注文」を|押して|料理を|作る。", "を belongs to the quoted name")]
    [InlineData("あたたかいお茶と思い出の品が届きました。", 180, "あたたかいお茶と|思い出の品が|届きました。", "お茶 and 思い出 are words")]
    [InlineData("なくなることはありません", 180, "なくなることはあり|ません", "what has no better place is cut")]
    public void Japanese_lines_rather_end_with_a_phrase(string words, float width, string expected, string why)
    {
        string[] lines = TextStage.LinesOf(_stage.Add(words, width), words);
        Assert.True(expected == string.Join('|', lines), $"{why}: {string.Join('|', lines)}");
    }

    [Fact]
    public void Lines_in_the_middle_are_about_equally_long()
    {
        var text = _stage.Add("Merge three equal things to get a better one", 320);
        float ShortestLine() => Enumerable.Range(0, text.LineCount).Min(line => text.GetLine(line).Width);
        // Taken while the text is still aligned to the left, since the function reads the current
        // lines.
        float greedy = ShortestLine();
        text.Alignment = Alignment.Center;
        Assert.Equal(2, text.LineCount);
        // Both ways need two lines. Centred, the shorter one must gain more than 40 units from the
        // longer.
        Assert.True(ShortestLine() > greedy + 40);
    }

    [Fact]
    public void Japanese_lines_in_the_middle_end_with_a_sentence_where_that_needs_no_more_of_them()
    {
        // 27 letters at 16 per line need two lines in any case, and the sentences, 13 and 14
        // letters long, each fit into one.
        const string words = "ときどき顔を上げましょう。本物のお茶も、いいものです。";
        var text = _stage.Add(words, 332);
        text.Alignment = Alignment.Center;
        Assert.Equal(["ときどき顔を上げましょう。", "本物のお茶も、いいものです。"], TextStage.LinesOf(text, words));
    }
}
