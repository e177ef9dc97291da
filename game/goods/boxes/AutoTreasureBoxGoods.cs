using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A box that drops its contents as soon as it appears. Goods that find no room stay in it until it is tapped.</summary>
public class AutoTreasureBoxGoods : GoodsView
{
    private readonly HeadPopup<GoodsShowDropPopup> _goodsShowDropPopup;

    public AutoTreasureBoxGoods() => _goodsShowDropPopup = AddPopup<GoodsShowDropPopup>(GoodsDef.PopupOffset);

    protected override void AfterAppear()
    {
        base.AfterAppear();
        if (Entity.State != GoodsState.Unactivated)
            GiveOnce();
    }

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State == GoodsState.Unactivated)
            return;
        Give();
        await UpdateView();
    }

    protected override Task UpdateView() => IsDisappearing ? Task.CompletedTask : ShowWaiting(IsShowDropGoods(), _goodsShowDropPopup);

    protected bool IsShowDropGoods() => Entity.HasDrops();

    /// <summary>Drops what waits in the box, or what a trunk has brought meanwhile. Returns false when some of it finds no room.</summary>
    protected bool Give() => IsShowDropGoods() ? DropWaiting(Entity) : GiveOnce();

    private bool GiveOnce()
    {
        bool isEmpty = Board.AutoReward(Entity);
        if (!isEmpty)
            Screen.AddTextNotificationId("ID_NO_SPACE");
        return isEmpty;
    }
}
