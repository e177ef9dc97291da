using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A box that spills what it has as soon as it is there. What finds no room waits in it for a tap.</summary>
public class AutoTreasureBoxGoods : GoodsView
{
    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly HeadPopup<GoodsShowDropPopup> _goodsShowDropPopup;

    public AutoTreasureBoxGoods() => _goodsShowDropPopup = AddPopup<GoodsShowDropPopup>(GoodsDef.PopupOffset, popup => popup.Refresh());

    protected override void AfterAppear()
    {
        base.AfterAppear();
        if (Entity.State != GoodsState.Unactivated)
            TellOfSpace(_goodsModule.AutoReward(Entity));
    }

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State != GoodsState.Unactivated)
            ClaimDrops();
    }

    /// <summary>False, and the player knows it, while something finds no room.</summary>
    protected bool ClaimDrops()
    {
        if (!Entity.HasDrops())
            return true;
        bool isEmpty = _goodsModule.ReceiveAutoReward(Entity);
        if (isEmpty)
            _goodsShowDropPopup.Hide();
        return TellOfSpace(isEmpty);
    }

    protected override Task UpdateView() =>
        IsDisappearing ? Task.CompletedTask : ShowOnly(Entity.HasDrops() ? _goodsShowDropPopup : null, _goodsShowDropPopup);

    private static bool TellOfSpace(bool isEnough)
    {
        if (!isEnough)
            Screen.AddTextNotificationId("ID_NO_SPACE");
        return isEnough;
    }
}
