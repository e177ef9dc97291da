using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Money that comes with extra goods. The goods drop onto the board first, maybe only after a while; then a tap collects the money.</summary>
public sealed class AdTreasureBoxGoods : AutoTreasureBoxGoods
{
    private readonly CollectTap _tap;

    public AdTreasureBoxGoods() => _tap = new(this, AddPopup<GoodsCollectConfirmPopup>(CollectTap.Offset, isHigh: true), Collect);

    private bool HasGiven => Entity.GetBooleanProperty(GoodsPropertyType.AutoDropped);

    protected override async Task OnClick()
    {
        if (_tap.IsDone)
            return;
        bool hadGiven = HasGiven;
        await base.OnClick();
        if (
            !Entity.Interactive()
            || IsShowDropGoods()
            || HasGiven != hadGiven
            || !GoodsDef.GoodsTypeToResourceType.ContainsKey(Entity.GoodsType)
        )
            return;
        bool isRefilling = GetModule<AdGoodsModule>().IsRefilling(Entity);
        if (isRefilling)
            Screen.AddTextNotificationId("ID_TRUNK_REFILLS");
        await _tap.AskOrCollect(isWorthMore: isRefilling || Entity.GetIntProperty(GoodsPropertyType.NextId) != 0);
    }

    /// <summary>The trunk may have refilled while the question was open. Its money waits until all its goods have found room.</summary>
    private bool Collect() => Give() && Board.CollectionResourcesGoods(Entity);
}
