using GameEngine;

namespace Hotfix.Game.UI.Home;

/// <summary>Tracks the reasons for which each button of a page is hidden, and shows a button only when none is left.</summary>
internal sealed class PageButtons
{
    private readonly Dictionary<SceneObject, HideReason> _reasons = [];

    public void Hide(SceneObject button, HideReason reason, bool isHidden)
    {
        var reasons = _reasons.GetValueOrDefault(button) & ~reason;
        if (isHidden)
            reasons |= reason;
        _reasons[button] = reasons;
        button.Active = reasons == HideReason.None;
    }
}
