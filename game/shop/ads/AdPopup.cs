using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Popup;

/// <summary>Marks an item that a video opens, and counts down the time for which it stays.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/AdPopup.prefab")]
public sealed class AdPopup : UIObject
{
    [SubView("ImageCountdown")]
    public TimeCountdownItem Countdown = null!;

    [SubView("Image/Image/Image")]
    public VideoBubble AdImage = null!;
}
