using System.Numerics;
using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// A popup over a point of the board. Its canvas lies in world space, so it keeps its place while the board pans. Its owner creates, shows,
/// positions and recycles it; it may also recycle itself.
/// </summary>
public class UIObject : UIItem
{
    protected static RectTransform? Canvas => HotfixApp.Instance().GetUIManager().GetCanvasByViewLevel(UILevel.Object);

    /// <summary>Keeps the popup inactive while it loads, so that it is never drawn before its owner has positioned it.</summary>
    public override async Task<bool> Open(object? context = null)
    {
        SetActive(false);
        bool isOpen = await base.Open(context);
        SetActive(Visible);
        return isOpen;
    }

    /// <summary>The visible part, which <see cref="FadeOut"/> fades.</summary>
    protected virtual SceneObject Body => Object;

    /// <summary>Hides the popup with a fade. It may be shown again at once.</summary>
    public void FadeOut()
    {
        if (Object == null)
            return;
        Body.FadeAway(Transform.Parent);
        SetVisible(false);
    }

    protected void FadeOutAndRecycle()
    {
        FadeOut();
        Recycle();
    }

    /// <summary>Positions the popup over a world position, plus an offset in canvas units.</summary>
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

    /// <summary>Despite the name, returns the world position.</summary>
    public Vector3 GetLocalPosition() => Transform.Position;

    /// <summary>Asks the board to move until all of this rectangle can be seen.</summary>
    /// <param name="beside">How much must be seen to the right of it, in its units.</param>
    protected static void SendCheckUIInScreenEvent(RectTransform rect, float beside = 0)
    {
        if (GameApp.Instance().SceneCamera is not { } camera)
            return;
        GameLoop.Current.Layout.LayOut(rect);
        var middle = camera.WorldToScreen(rect.ToWorld(new(beside / 2, 0, 0)));
        GameEvents.Dispatch(EventIdDef.CheckUIInScreen, new UIInScreenContext(middle, rect.Size + new Vector2(beside, 0)));
    }
}
