namespace GameEngine;

/// <summary>From this letter on, until the next mark: own colour and size (none and 0 are those of the whole text), and extra bold.</summary>
internal readonly record struct TextMark(int Start, Color? Color, float Size, bool Bold);
