/*
 * Checks where a text widget's string comes from: a localization id, fixed text or an id with
 * arguments, and how a shrinking text picks its size. Words answers an id with the current
 * language and the id itself, so "en title" proves both at once. The localization is static state,
 * set by the constructor before each test and cleared by Dispose.
 */
using Ostrel.Core.Localize;
using Ostrel.UI;
using Tests.Engine.Animations;

namespace Tests.UI.Widgets;

public sealed class TextTests : IDisposable
{
    private sealed class Words : ILocalization
    {
        private string _language = "en";
        public event Action<string>? OnLocalize;
        public string Language
        {
            get => _language;
            set
            {
                _language = value;
                // Raised after the field is set, so a listener that calls GetText from its handler
                // already gets the new language.
                OnLocalize?.Invoke(value);
            }
        }

        public string GetText(string textId) => $"{_language} {textId}";
    }

    private readonly TestLoop _game = new();
    private readonly Words _words = new();

    public TextTests() => UICustomSetting.Localization = _words;

    public void Dispose()
    {
        UICustomSetting.Localization = null;
        _game.Dispose();
    }

    private UIText Make(string attributes) =>
        Nodes.Make($"""<UIText name="Text" size="300 50" {attributes}/>""", _game.World).GetComponent<UIText>()!;

    [Fact]
    public void Texts_follow_the_language_also_while_they_are_hidden()
    {
        UIText title = Make("""id="title" sample="Preview" """),
            plain = Make("""text="42" """),
            gone = Make("""id="gone" """);
        Assert.Equal(("en title", "42"), (title.Value, plain.Value));
        title.Object.Active = false;
        gone.Object.Destroy();
        // Reaches one hidden and one destroyed widget: the hidden one must still update, and the
        // destroyed one must not make the change fail.
        _words.Language = "de";
        Assert.Equal(("de title", "42"), (title.Value, plain.Value));
        title.SetLocalizeId("");
        _words.Language = "fr";
        Assert.Equal("", title.Value); // the earlier id is forgotten

        // Starts at "en" again, so "en new" below can only come from this instance and not from
        // _words, which is at "fr".
        UICustomSetting.Localization = new Words();
        title.SetLocalizeId("new");
        _words.Language = "it"; // the widgets no longer listen to this localization
        Assert.Equal("en new", title.Value);
    }

    [Fact]
    public void Arguments_are_filled_in()
    {
        var text = Make("");
        text.SetLocalizeId("{0} of {1}", 3, "5");
        Assert.Equal("en 3 of 5", text.Value);
        // Verbatim, so this holds a backslash and an n; without arguments the widget turns them
        // into a line break, with arguments (below) they stay as written.
        text.SetLocalizeId(@"one\ntwo");
        Assert.Equal("en one\ntwo", text.Value);
        text.SetLocalizeId(@"{0}\ntwo", 1);
        Assert.Equal(@"en 1\ntwo", text.Value);
        _game.ExpectErrors();
        text.SetLocalizeId("{0} of {1}", 3); // a translation with too many placeholders
        Assert.Equal("en {0} of {1}", text.Value);
        Assert.Single(_game.Errors);
    }

    [Theory]
    [InlineData("iiii", 40)]
    [InlineData("a text that fits at a smaller size", 15)]
    [InlineData("a text that is much too long for one line of this width at any size", 10)]
    public void A_shrinking_text_takes_the_largest_size_that_fits_on_one_line(string words, int atLeast)
    {
        var text = Nodes
            .Make($"""<UIShrinkText name="Text" size="300 200" font="40" least="10" text="{words}"/>""", _game.World)
            .GetComponent<UIShrinkText>()!;
        Assert.Equal(1, text.LineCount);
        // The middle case accepts 15 to 25, strictly between the limits 10 and 40; the other two
        // must hit a limit exactly.
        Assert.InRange(text.ShownSize, atLeast, atLeast == 15 ? 25 : atLeast);
    }
}
