using System.Numerics;
using GameEngine;

namespace Ostrel.Core.Utils;

public static class InputUtils
{
    /// <summary>Whether something of the interface that takes touches lies at this point of the screen.</summary>
    public static bool IsPointOverUIObject(Vector2 screenPosition) => GameLoop.Current.Input.IsOverInterface(screenPosition);
}
