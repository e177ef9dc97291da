using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>The cell of the energy pack, which includes bonus energy and is free once for a new player.</summary>
[Asset("Assets/Bundles/UI/UIView/ManualShop/Prefabs/ManualShopContents/GiftContent.prefab")]
public sealed class GiftItem : SecondGiftItem
{
    private const int GuideElement = (int)GuideTipsArrowUIElement.BuyPhysicalFreeButton;

    [Component("Normal/ExNum")]
    public UIText ExNum = null!;

    [GameObject("Normal/ReceiveButton")]
    public SceneObject ReceiveButton = null!;

    [ComponentEvent("Normal/ReceiveButton", ViewEventType.ButtonClick)]
    public void OnReceiveClick() => OnBuyClick();

    protected override int GetBindingDepth() => 2;

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        ExNum.Value = Offer.ExAction > 0 ? $"+{Offer.ExAction}" : "";
        if (Offer.Type != ManualShopItemType.FreeGift)
            return true;
        (ReceiveButton.Active, BuyButton.Active) = (true, false);
        Offer.BtnTransform = ReceiveButton.Transform;
        GetModule<GuideTipsArrowModule>().RegisterElement(GuideElement, ReceiveButton.Transform);
        return true;
    }

    protected override bool OnClose()
    {
        if (Offer is { Type: ManualShopItemType.FreeGift })
            GetModule<GuideTipsArrowModule>().UnRegisterElement(GuideElement);
        return base.OnClose();
    }
}
