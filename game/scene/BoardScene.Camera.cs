using System.Numerics;
using GameEngine;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The camera goes to what the player should see.</summary>
public abstract partial class BoardScene
{
    private static readonly Vector2 _screen = new(ScreenSize.Width, ScreenSize.Height);

    /// <summary>Popups stay so far from the edges of the screen.</summary>
    private static readonly Vector2 _padding = _screen * new Vector2(.083f, .125f);

    /// <summary>Of moves that the player watches, and of those that only make room.</summary>
    private const float SlowDeceleration = 3,
        QuickDeceleration = 8;

    [Event(EventIdDef.SceneMoveToEntity)]
    public void OnMoveSceneToLookGoods(IEvent e)
    {
        if (e.TryGetContext<GoodsEntity>(out var entity))
            MoveSceneToLookGoods(entity);
    }

    [Event(EventIdDef.MoveCameraToLookGoods)]
    public void OnMoveCameraToLookGoods(IEvent e)
    {
        if (GetGoods(IdOf(e)) is { } entity)
            MoveSceneToLookGoods(entity);
    }

    [Event(EventIdDef.SceneMoveToUIObject)]
    public void OnMoveSceneToLookUIObject(IEvent e)
    {
        if (e.TryGetContext<UIObject>(out var popup) && popup != null)
            MoveCameraTo(popup.GetLocalPosition());
    }

    [Event(EventIdDef.SceneMovingTowardsFog)]
    public void OnSceneMovingTowardsFog(IEvent e)
    {
        if (e.TryGetContext<int>(out var areaId))
            MovingTowardsFog(areaId);
    }

    /// <summary>A popup that would be cut off moves the board, and itself with it.</summary>
    [Event(EventIdDef.CheckUIInScreen)]
    public void OnCheckUIInScreen(IEvent e)
    {
        if (!e.TryGetContext<UIInScreenContext>(out var popup))
            return;
        var size = popup.SizeDelta * BoardMovement.GetScale();
        var inside = Vector2.Clamp(
            popup.ScreenPoint,
            _padding + new Vector2(size.X / 2, 0),
            _screen - _padding - new Vector2(size.X / 2, size.Y)
        );
        if (inside != popup.ScreenPoint)
            MoveCameraTo(
                BoardCamera.Transform.Position + BoardCamera.ScreenToWorld(popup.ScreenPoint) - BoardCamera.ScreenToWorld(inside),
                QuickDeceleration
            );
    }

    public void MoveSceneToLookGoods(GoodsEntity entity)
    {
        if (FindView(entity.EntityId) is { } view)
            MoveCameraTo(view.GetTransformPosition());
    }

    protected void MovingTowardsFog(int areaId)
    {
        Logger.Info(LogTagDef.View, "MovingTowardsFog AreaId {0}", areaId);
        if (FogViews.TryGetValue(areaId, out var fog))
            MoveCameraTo(fog.GetWorldPosition());
        else
            Logger.Warning(LogTagDef.View, "Try update area:{0}, cannot find view", areaId);
    }

    /// <summary>The place comes to the middle of the screen, as far as the board reaches.</summary>
    protected void MoveCameraTo(Vector3 worldPosition, float deceleration = SlowDeceleration)
    {
        if (!IsCameraHeld)
            BoardMovement.SetEndCameraPoint(worldPosition, deceleration);
    }
}
