using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Orders;

/// <summary>
/// One material of an order: how much the pantry holds and how much the dish takes. A tap names it. Refresh it with an
/// <see cref="OrderMaterial"/>.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Order/Prefabs/MaterialItem.prefab")]
public sealed class MaterialItem : UIItem
{
    [Component("ImageIcon")]
    public UIImage ImageIcon = null!;

    [Component("TextNumber")]
    public UIText TextNumber = null!;

    private int _goodsId;

    public void SetIconGray(bool isGray) => ImageIcon.Grayed = isGray;

    [ComponentEvent("Well", ViewEventType.ButtonClick)]
    public void OnClick() => HotfixApp.Instance().GetUIManager().AddTextNotification(GoodsUtils.GetGoodsName(_goodsId));

    protected override Task<bool> OnRefresh(object? context = null)
    {
        if (context is OrderMaterial(var goodsId, var needed))
        {
            _goodsId = goodsId;
            // A grey material is already in the pot, so it must not be shown as missing from the pantry.
            int held = ImageIcon.Grayed ? needed : GetModule<MaterialModule>().GetCount(goodsId);
            ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(goodsId));
            TextNumber.Value = $"{held}/<color=#{(held < needed ? "FF0000" : "ffffff")}>{needed}</color>";
            TextNumber.Color = held < needed ? new(1, 0, 0) : Color.White; // both numbers alike
        }
        return base.OnRefresh(context);
    }
}
