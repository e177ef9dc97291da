using System.Numerics;
using GameEngine;

namespace Ostrel.Core.Utils;

public static class InputUtils
{
    /// <summary>Whether a touchable UI element lies at this screen position.</summary>
    public static bool IsPointOverUIObject(Vector2 screenPosition) => GameLoop.Current.Input.IsOverInterface(screenPosition);
}
