namespace GameEngine;

/// <summary>The markup from character <c>Start</c> to the next mark. A null colour and a size of 0 mean those of the text.</summary>
internal readonly record struct TextMark(int Start, Color? Color, float Size, bool Bold);
