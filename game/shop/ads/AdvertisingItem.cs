/*
 * Fills one cell of a spirit's offer list and passes a click back to the dialog that opened it.
 * The cell itself neither plays a video nor grants goods: SpiritAdvertising hands it the offer and
 * the callback together when the list enables the cell.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>One offer of a spirit. Open it with the goods and what its button calls.</summary>
[Asset("Assets/Bundles/UI/UIView/Advertising/Prefabs/AdvertisingItem.prefab")]
public sealed class AdvertisingItem : UIItem
{
    [Component("Icon")]
    public UIImage Icon = null!;

    [Component("Count")]
    public UIText Count = null!;

    [Component("Name")]
    public UIText Name = null!;

    [SubView("ButtonView/Video")]
    public VideoIcon Video = null!;

    private SpiritGoodsContext _goodsContext = null!;
    private Func<SpiritGoodsContext, Task> _action = null!;

    [ComponentEvent("ButtonView", ViewEventType.ButtonClick)]
    public Task OnViewClick() => _action(_goodsContext);

    /// <summary>
    /// The context must be exactly this tuple type; null or another shape throws before anything is
    /// drawn.
    /// </summary>
    protected override Task<bool> OnOpen(object? context)
    {
        (_goodsContext, _action) = ((SpiritGoodsContext, Func<SpiritGoodsContext, Task>))context!;
        Icon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(_goodsContext.GoodsId));
        Count.Value = $"x{_goodsContext.GoodsCount}";
        Name.Value = GoodsUtils.GetGoodsName(_goodsContext.GoodsId);
        return base.OnOpen(context);
    }
}
