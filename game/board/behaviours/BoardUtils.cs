using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Behaviours;

public static class BoardUtils
{
    private const float EdgeSpeed = .1f;
    private const int EdgeWidth = ScreenSize.Width / 12,
        EdgeHeight = ScreenSize.Height / 8;

    /// <summary>The edge-scroll speed for a pointer position, in world units per sixtieth of a second.</summary>
    public static Vector2 CalculateSpeed(Vector2 screenPoint) =>
        new(SpeedAt(screenPoint.X, EdgeWidth, ScreenSize.Width), SpeedAt(screenPoint.Y, EdgeHeight, ScreenSize.Height));

    private static float SpeedAt(float place, int edge, int size) =>
        place < edge ? EdgeSpeed
        : place > size - edge ? -EdgeSpeed
        : 0;
}
