using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>Marks a site that waits to be built. Only its first appearance plays the attention clip; later ones play "Return".</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/MarkPopup.prefab")]
public sealed class MarkPopup : UIObject
{
    [Component("/")]
    public Animation Animation = null!;

    protected override bool OnHide()
    {
        Animation.Entrance = Animation.Find("Return");
        return base.OnHide();
    }
}
