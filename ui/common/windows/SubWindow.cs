using GameEngine;

namespace Hotfix.Game.UI.Common.Windows;

/// <summary>A small window over the panel that owns it. It is made once, and then shown and hidden with <see cref="HideSelf"/>.</summary>
public abstract class SubWindow : UIItem
{
    /// <summary>True during the hide clip, in which the buttons must not act a second time.</summary>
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

    /// <summary>Moves the window in front of its owner's other sub-windows, which may have been created later.</summary>
    protected override bool OnShow()
    {
        Transform.SiblingIndex = Transform.Parent!.ChildCount - 1;
        return base.OnShow();
    }
}
