using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Guide;

/// <summary>An arrow on the edge of the button that is its parent. Open it with the id of the tip.</summary>
[Asset("Assets/Bundles/UI/UIView/Guide/Prefabs/GuideTipsArrow.prefab")]
public class GuideTipsArrow : GameObjectView
{
    private const float ShortStaySeconds = 3;

    protected override Task<bool> OnOpen(object? context)
    {
        if (GuideUtils.GetArrowTips((int)context!) is { } tip && Transform.Parent is RectTransform button)
        {
            SetRotation(tip.ArrowDirection, button.Rect);
            if (tip.StayType == (int)StayType.TreeSeconds)
                AttachTimer(ShortStaySeconds, () => GameEvents.Dispatch(EventIdDef.RecycleGuideArrowTips, tip.Id));
        }
        return base.OnOpen(context);
    }

    /// <summary>The directions 1 to 4 are the left, upper, right and lower edge.</summary>
    private void SetRotation(int direction, Rect button)
    {
        (var edge, float rotation) = direction switch
        {
            1 => (new Vector2(-1, 0), 270),
            2 => (new(0, 1), 180),
            3 => (new(1, 0), 90),
            4 => (new(0, -1), 0),
            _ => (Vector2.Zero, 0),
        };
        Transform.LocalRotation = rotation;
        SetLocalPosition(new(button.Center + edge * button.Size / 2, 0));
    }
}
