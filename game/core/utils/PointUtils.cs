using System.Numerics;
using GameEngine;

namespace Hotfix.Common.Utils;

public static class PointUtils
{
    /// <summary>The point of a rectangle of the interface that is seen over a point of the island.</summary>
    public static Vector2 WorldPointToUILocalPoint(RectTransform rect, Camera sceneCamera, Camera uiCamera, Vector3 worldPoint)
    {
        uiCamera.ScreenToLocal(sceneCamera.WorldToScreen(worldPoint), rect, out var local);
        return local;
    }
}
