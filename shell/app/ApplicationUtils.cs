using GameEngine;

namespace Game.Common;

public static class ApplicationUtils
{
    /// <summary>Asks to end the program; whoever still has something to save may refuse.</summary>
    public static void Quit() => GameLoop.Current.Application.Quit();
}
