using System.Numerics;
using GameEngine;

namespace Hotfix.Common.Constant;

public static partial class UIDef
{
    /// <summary>The names of the UI canvases, and the conversion of screen points into them.</summary>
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

        public static readonly IReadOnlyList<string> InLayerLevels = [Window, Dialog, Guide];
        public static readonly Vector2 ScreenCenterPoint = new(ScreenSize.Width / 2f, ScreenSize.Height / 2f);

        /// <summary>Whether the UI layer stacks the panels of this level.</summary>
        public static bool IsInLayer(string level) => InLayerLevels.Contains(level);

        /// <summary>The level "Object" is seen by the scene camera, all others by the UI camera.</summary>
        public static Vector3 GetLocalPositionByScreenPoint(string uiLevel, Vector2 screenPoint)
        {
            var camera = uiLevel == Object ? GameApp.Instance().SceneCamera : GameApp.Instance().UICamera;
            var canvas = HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(uiLevel);
            return camera != null && camera.ScreenToLocal(screenPoint, canvas, out var local) ? new(local, 0) : Vector3.Zero;
        }

        public static Vector3 GetLocalPositionByScreenCenter(string uiLevel) => GetLocalPositionByScreenPoint(uiLevel, ScreenCenterPoint);
    }
}
