using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>Shows an offer's description, or what unlocks it.</summary>
[Asset("Assets/Bundles/UI/UIView/Shop/Prefabs/ShopTipPanel.prefab")]
public sealed class TipPanel : SubWindow
{
    [Component("PanelBG/Content")]
    public UIText Content = null!;

    /// <summary>An offer without a description shows its name.</summary>
    public void InitInfo(ShopItemObj info) =>
        Content.Value =
            info.StateType == ShopItemStateType.AreaLocked
                ? info.GetLockText()
                : LocalizationUtils.GetLocalizedText(info.Desc.Length > 0 ? info.Desc : info.ItemName);

    [ComponentEvent("PanelBG/ButtonGreen", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => HideSelf();
}
