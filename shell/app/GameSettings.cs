using System.Text.Json;

namespace Game;

/// <summary>How the program runs, whatever build it is. The names are the keys of the file.</summary>
public sealed class GameSettings
{
    public int frameRate { get; init; }

    /// <summary>Loads the game logic as a module of its own instead of the one that the program was linked with.</summary>
    public bool useScriptHost { get; init; }
    public string persistentHotfixDir { get; init; } = "";

    /// <summary>Below the user's folder.</summary>
    public string persistentLogsDir { get; init; } = "";

    /// <summary>The clicks that open the console, as quadrants of the screen. See <see cref="Development.GestureMonitor"/>.</summary>
    public int[] touchQuadrantRequired { get; init; } = [];

    public static GameSettings Parse(string text) => JsonSerializer.Deserialize<GameSettings>(text) ?? new();
}
