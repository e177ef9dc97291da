using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Scripted camera moves.</summary>
public abstract partial class BoardScene
{
    private static readonly Vector2 _screen = new(ScreenSize.Width, ScreenSize.Height);

    /// <summary>The margins that popups keep from the edges of the screen.</summary>
    private const float PaddingX = ScreenSize.Width * .083f,
        PaddingY = ScreenSize.Height * .125f;

    /// <summary>
    /// The left ends and lower edges of what hangs deeper than the margin at the upper right: the second row of buttons, and the offer of
    /// the day under it.
    /// </summary>
    private const float ButtonsLeft = 1100,
        ButtonsDepth = 166,
        OfferLeft = 1160,
        OfferDepth = 262;

    /// <summary>The slow glide is for moves that show something, the quick one for making room for a popup.</summary>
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
        if (GoodsModule.GetGoods(IdOf(e)) is { } entity)
            MoveSceneToLookGoods(entity);
    }

    [Event(EventIdDef.SceneMoveToUIObject)]
    public void OnMoveSceneToLookUIObject(IEvent e)
    {
        if (e.TryGetContext<UIObject>(out var popup) && popup != null)
            MoveSceneToLookUIObject(popup);
    }

    [Event(EventIdDef.SceneMovingTowardsFog)]
    public void OnSceneMovingTowardsFog(IEvent e)
    {
        if (!e.TryGetContext(out int areaId))
            return;
        Logger.Info(LogTagDef.View, "OnSceneMovingTowardsFog AreaId {0}", areaId);
        MovingTowardsFog(areaId);
    }

    /// <summary>Moves the camera so that a popup that would be cut off comes inside the margins.</summary>
    [Event(EventIdDef.CheckUIInScreen)]
    public void OnCheckUIInScreen(IEvent e)
    {
        if (e.TryGetContext<UIInScreenContext>(out var popup) && !IsUIInScreen(popup.ScreenPoint, popup.SizeDelta, out var offset))
            MoveCameraTo(BoardCamera.Transform.Position - offset, QuickDeceleration);
    }

    /// <summary>Whether a popup lies within the screen's margins.</summary>
    /// <param name="screenPoint">The middle of the popup's bottom edge.</param>
    /// <param name="sizeDelta">Its size in canvas units.</param>
    /// <param name="offset">How far it would have to move to fit, in world units.</param>
    public bool IsUIInScreen(Vector2 screenPoint, Vector2 sizeDelta, out Vector3 offset)
    {
        var size = sizeDelta * BoardMovement.GetScale();
        Vector2 least = new(PaddingX + size.X / 2, PaddingY),
            most = _screen - new Vector2(PaddingX + size.X / 2, PaddingY + size.Y);
        float right = Math.Min(screenPoint.X, most.X) + size.X / 2;
        if (right > ButtonsLeft)
            most.Y = _screen.Y - (right > OfferLeft ? OfferDepth : ButtonsDepth) - size.Y;
        var inside = Vector2.Clamp(screenPoint, least, most);
        offset = BoardCamera.ScreenToWorld(inside) - BoardCamera.ScreenToWorld(screenPoint);
        return inside == screenPoint;
    }

    public void MoveSceneToLookGoods(GoodsEntity entity)
    {
        if (FindView(entity.EntityId) is { } view)
            MoveCameraTo(view.GetTransformPosition());
    }

    /// <summary>Brings the item to the lower left of the screen's middle, which leaves room for something above it.</summary>
    public void MoveSceneToLookGoodsV2(GoodsEntity entity)
    {
        if (FindView(entity.EntityId) is { } view)
            MoveCameraTo(view.GetTransformPosition() + new Vector3(1.5f, 2, 0));
    }

    public void MoveSceneToLookUIObject(UIObject popup) => MoveCameraTo(popup.GetLocalPosition());

    protected void MovingTowardsFog(int areaId)
    {
        Logger.Info(LogTagDef.View, "MovingTowardsFog AreaId {0}", areaId);
        if (FogViews.TryGetValue(areaId, out var fog))
            MoveCameraTo(fog.GetWorldPosition());
        else
            Logger.Warning(LogTagDef.View, "Try update area:{0}, cannot find view", areaId);
    }

    /// <summary>Glides the camera until the position is in the middle of the screen, as far as the board's bounds allow.</summary>
    protected void MoveCameraTo(Vector3 worldPosition, float deceleration = SlowDeceleration)
    {
        if (!IsCameraHeld)
            BoardMovement.SetEndCameraPoint(worldPosition, deceleration);
    }
}
