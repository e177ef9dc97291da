using GameEngine;

namespace Game.Common;

public static class ApplicationUtils
{
    /// <summary>Requests the end of the program. A listener that still has to save can veto it.</summary>
    public static void Quit() => GameLoop.Current.Application.Quit();
}
