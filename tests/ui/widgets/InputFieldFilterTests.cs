using GameEngine;
using Ostrel.UI;
using Tests.Engine.Input;

namespace Tests.UI.Widgets;

public sealed class InputFieldFilterTests : IDisposable
{
    private readonly TestScreen _screen = new();

    public void Dispose() => _screen.Dispose();

    private string Type(UIInputField field, string typed)
    {
        _screen.Game.Step();
        field.Text = "ab";
        field.Select();
        _screen.Game.Input.Press(Key.Left);
        _screen.Game.Input.Type(typed);
        _screen.Game.Step();
        return field.Text;
    }

    [Fact]
    public void Emojis_become_spaces()
    {
        var field = _screen.AddPicture("Field", 300, 50).Object.AddComponent<UIInputField>();
        Assert.Equal("a  x1b", Type(field, "😀x1"));
        field.FilterPattern = "(";
        Assert.Equal("a(b", Type(field, "("));
        field.FilterPattern = "[0-9]";
        Assert.Equal("a b", Type(field, "1"));
        field.FilterEnable = false;
        Assert.Equal("a1b", Type(field, "1"));
    }

    /// <summary>A refused character is dropped, also in the middle of the text.</summary>
    [Theory]
    [InlineData(InputFieldFilterMode.Allow, "x1b", InputFieldFilterPattern.Letter, InputFieldFilterPattern.Numerals)]
    [InlineData(InputFieldFilterMode.Allow, "b")]
    [InlineData(InputFieldFilterMode.Disallow, "x1!]中😀b")]
    [InlineData(InputFieldFilterMode.Disallow, "x1中😀b", InputFieldFilterPattern.Special)]
    [InlineData(InputFieldFilterMode.Disallow, "x1!]b", InputFieldFilterPattern.Chinese, InputFieldFilterPattern.Emoji)]
    public void A_filter_lets_some_letters_in(InputFieldFilterMode mode, string rest, params InputFieldFilterPattern[] patterns)
    {
        var field = _screen.AddPicture("Field", 300, 50).Object.AddComponent<UIInputField>();
        var filter = field.Object.AddComponent<UIInputFieldFilter>();
        filter.FilterMode = mode;
        foreach (var pattern in patterns)
            filter.AddPattern(pattern);
        Assert.Equal("a" + rest, Type(field, "x1!]中😀"));
    }
}
