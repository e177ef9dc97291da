using System.Numerics;
using GameEngine;

namespace Hotfix.Common.Constant;

/// <summary>The canvases by name, and the way from the screen into them.</summary>
public static class UILevel
{
    public const string Undefined = "Undefined";
    public const string Cache = "Cache";
    public const string Layer = "Layer";
    public const string Window = "Window";
    public const string Dialog = "Dialog";
    public const string Guide = "Guide";
    public const string Notification = "Notification";
    public const string Loading = "Loading";
    public const string Object = "Object";
    public const string ObjectHigh = "ObjectHigh";
    public const string FloatUIObject = "FloatUIObject";

    private static readonly Vector2 _screenCenterPoint = new(ScreenSize.Width / 2f, ScreenSize.Height / 2f);

    /// <summary>The layer stacks the panels of these levels.</summary>
    public static bool IsInLayer(string level) => level is Window or Dialog or Guide;

    /// <summary>The level "Object" lies in the board's world, the others in that of the interface.</summary>
    public static Vector3 GetLocalPositionByScreenPoint(string uiLevel, Vector2 screenPoint)
    {
        var camera = uiLevel == Object ? GameApp.Instance().SceneCamera : GameApp.Instance().UICamera;
        var canvas = HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(uiLevel);
        return camera != null && camera.ScreenToLocal(screenPoint, canvas, out var local) ? new(local, 0) : Vector3.Zero;
    }

    public static Vector3 GetLocalPositionByScreenCenter(string uiLevel) => GetLocalPositionByScreenPoint(uiLevel, _screenCenterPoint);
}
