using GameEngine;

namespace Hotfix.Game.UI.Shop;

/// <summary>A small window over the panel that owns it. It is made once, and then shown and hidden with <see cref="HideSelf"/>.</summary>
public abstract class SubWindow : UIItem
{
    /// <summary>While it fades, its buttons must not act a second time.</summary>
    protected bool IsLeaving { get; private set; }

    public virtual async Task HideSelf()
    {
        if (IsLeaving || !IsVisible())
            return;
        IsLeaving = true;
        await Object.GetComponent<Animation>()!.PlayUntilFinished(ShopWindow.HideClip, GetDestroyCancellationToken());
        IsLeaving = false;
        SetVisible(false);
    }

    /// <summary>Its owner's other small windows may be younger, and it has to lie over them.</summary>
    protected override bool OnShow()
    {
        Transform.SiblingIndex = Transform.Parent!.ChildCount - 1;
        return base.OnShow();
    }
}
