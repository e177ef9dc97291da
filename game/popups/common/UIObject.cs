using System.Numerics;
using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// A popup over a place of the board. It lies on a canvas in the board's world, so it stays over its place while the board moves. Its owner makes
/// it, shows it, places it, and ends it; it may also end by itself.
/// </summary>
public class UIObject : UIItem
{
    protected static RectTransform? Canvas => HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Object);

    /// <summary>Nobody sees it before it is complete; then its owner places it in the same moment.</summary>
    public override async Task<bool> Open(object? context = null)
    {
        SetActive(false);
        bool isOpen = await base.Open(context);
        SetActive(Visible);
        return isOpen;
    }

    /// <summary>What is seen of it.</summary>
    protected virtual SceneObject Body => Object;

    /// <summary>Hides it softly. It may be shown again at once.</summary>
    public void FadeOut()
    {
        if (Object == null)
            return;
        Body.FadeAway(Transform.Parent);
        SetVisible(false);
    }

    /// <summary>For a popup that has done its work.</summary>
    protected void FadeOutAndRecycle()
    {
        FadeOut();
        Recycle();
    }

    /// <summary>Stands over a point of the world, so many units of the canvas beside it.</summary>
    public virtual void SetPanelPosition(Vector3 wp, Vector2 offset)
    {
        if (Canvas is not { } canvas || Transform == null)
            return;
        var place = canvas.ToLocal(wp);
        SetLocalPosition(new(place.X + offset.X, place.Y + offset.Y, 0));
        SortUIObjects();
    }

    /// <summary>The lower a popup stands, the further in front it lies.</summary>
    public static void SortUIObjects()
    {
        if (Canvas is not { } canvas)
            return;
        for (int i = 1; i < canvas.ChildCount; i++)
        {
            var popup = canvas.GetChild(i);
            int place = i;
            while (place > 0 && canvas.GetChild(place - 1).LocalPosition.Y < popup.LocalPosition.Y)
                place--;
            if (place < i)
                popup.SiblingIndex = place;
        }
    }

    /// <summary>In the world, whatever its canvas does.</summary>
    public Vector3 GetLocalPosition() => Transform.Position;

    /// <summary>Asks the board to move until all of this rectangle can be seen.</summary>
    protected static void SendCheckUIInScreenEvent(RectTransform rect)
    {
        if (GameApp.Instance().SceneCamera is not { } camera)
            return;
        GameLoop.Current.Layout.LayOut(rect);
        GameEvents.Dispatch(EventIdDef.CheckUIInScreen, new UIInScreenContext(camera.WorldToScreen(rect.Position), rect.Size));
    }
}
