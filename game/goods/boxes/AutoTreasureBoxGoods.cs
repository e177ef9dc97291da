using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A box that drops its contents as soon as it appears. Goods that find no room stay in it until it is tapped.</summary>
public class AutoTreasureBoxGoods : GoodsView
{
    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly HeadPopup<GoodsShowDropPopup> _goodsShowDropPopup;

    public AutoTreasureBoxGoods() => _goodsShowDropPopup = AddPopup<GoodsShowDropPopup>(GoodsDef.PopupOffset);

    protected override void AfterAppear()
    {
        base.AfterAppear();
        if (Entity.State != GoodsState.Unactivated)
            NotifyIfNoSpace(_goodsModule.AutoReward(Entity));
    }

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State != GoodsState.Unactivated)
            GoodsRewardClickCallBack();
    }

    /// <summary>Drops the waiting goods. Shows a notice and returns false when some find no room.</summary>
    protected bool GoodsRewardClickCallBack()
    {
        if (!IsShowDropGoods())
            return true;
        bool isEmpty = _goodsModule.ReceiveAutoReward(Entity);
        if (isEmpty)
            _goodsShowDropPopup.Hide();
        return NotifyIfNoSpace(isEmpty);
    }

    protected override Task UpdateView() =>
        IsDisappearing ? Task.CompletedTask : OpenOrHide(IsShowDropGoods(), _goodsShowDropPopup, ShowDropGoodsPopup);

    protected bool IsShowDropGoods() => Entity.HasDrops();

    private Task ShowDropGoodsPopup() => _goodsShowDropPopup.Show(popup => popup.Refresh());

    private static bool NotifyIfNoSpace(bool isEnough)
    {
        if (!isEnough)
            Screen.AddTextNotificationId("ID_NO_SPACE");
        return isEnough;
    }
}
