namespace GameEngine;

/// <summary>A component that tells layout groups how much room it needs. -1 is "does not care".</summary>
public interface ILayoutElement
{
    float MinWidth { get; }
    float PreferredWidth { get; }
    float FlexibleWidth { get; }

    /// <summary>Heights are asked for after the width is set.</summary>
    float MinHeight { get; }
    float PreferredHeight { get; }
    float FlexibleHeight { get; }
}
