using GameEngine;

namespace Hotfix.Game.UI.Home;

/// <summary>Shows exactly those buttons of a page that nothing speaks against, in whatever order the reasons come and go.</summary>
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
