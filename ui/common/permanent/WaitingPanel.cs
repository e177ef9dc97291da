using GameEngine;

namespace Hotfix.Game.UI.Common.Permanent;

/// <summary>
/// Blocks taps while a request or a view is pending. It counts shows against hides, and its animation appears only after a delay.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Waiting/Prefabs/WaitingPanel.prefab")]
[UIView(UILevel.Loading, keepAlive: true)]
public sealed class WaitingPanel : UIPanel
{
    private const float AnimDelay = 1.5f;

    [GameObject("Content")]
    public SceneObject Content = null!;
    private int _refCount;
    private GameTimer? _timer;

    protected override bool OnShow()
    {
        if (_refCount++ > 0)
            return false;
        Content.Active = false;
        _timer = AttachTimer(AnimDelay, () => Content.Active = true);
        return base.OnShow();
    }

    protected override bool OnHide()
    {
        _refCount = Math.Max(0, _refCount - 1);
        if (_refCount > 0)
            return false;
        _timer?.Cancel();
        Content.Active = false;
        return base.OnHide();
    }
}
