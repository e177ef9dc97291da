using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>"Something could be done here." It asks for attention once; when it comes back it only comes up.</summary>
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
