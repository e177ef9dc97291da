namespace GameEngine;

/// <summary>A component that reports its size requirements to layout groups. -1 means no requirement.</summary>
public interface ILayoutElement
{
    float MinWidth { get; }
    float PreferredWidth { get; }
    float FlexibleWidth { get; }

    /// <summary>Heights are read after the width has been set, so they may depend on it.</summary>
    float MinHeight { get; }
    float PreferredHeight { get; }
    float FlexibleHeight { get; }
}
