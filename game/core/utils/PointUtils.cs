using System.Numerics;
using GameEngine;

namespace Hotfix.Common.Utils;

public static class PointUtils
{
    /// <summary>Converts a point on the island to the local point of a UI rectangle that appears at the same place on screen.</summary>
    public static Vector2 WorldPointToUILocalPoint(RectTransform rect, Camera sceneCamera, Camera uiCamera, Vector3 worldPoint)
    {
        uiCamera.ScreenToLocal(sceneCamera.WorldToScreen(worldPoint), rect, out var local);
        return local;
    }
}
