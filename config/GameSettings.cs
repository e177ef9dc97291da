namespace Game;

/// <summary>Run-time settings that do not depend on the build. The property names are the keys of GameSettings.json.</summary>
public sealed class GameSettings
{
    public int frameRate { get; init; }

    /// <summary>Loads the game logic as a module of its own instead of the one that the program was linked with.</summary>
    public bool useScriptHost { get; init; }
    public string persistentHotfixDir { get; init; } = "";

    /// <summary>The folder of the log files, relative to the user's folder.</summary>
    public string persistentLogsDir { get; init; } = "";

    /// <summary>
    /// The clicks that open the log window: 1 is the lower left quadrant of the screen, 2 the lower right, 3 the upper left, 4 the upper
    /// right one.
    /// </summary>
    public int[] touchQuadrantRequired { get; init; } = [];
}
