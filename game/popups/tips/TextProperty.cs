using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>One line of a <see cref="TipPopup"/>, already localized. A blank text stands for no line.</summary>
/// <param name="IsAppendEmptyLine">Puts a separator below the line.</param>
public readonly record struct TextProperty(string Text, Color FontColor, byte FontSize, bool IsAppendEmptyLine)
{
    public TextProperty(string text)
        : this(text, Color.White, 20, IsAppendEmptyLine: false) { }
}
