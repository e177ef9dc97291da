using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A box or a bag. A tap asks whether to open it; what finds no room then waits in it for further taps.</summary>
public sealed class TreasureBoxGoods : GoodsView
{
    private static readonly Vector2 _boxActivityOffset = new(GoodsDef.PopupOffset.X + 25, 5);

    private readonly HeadPopup<GoodsShowDropPopup> _goodsShowDropPopup;
    private readonly HeadPopup<BoxActivityPopup> _boxActivityPopup;
    private BoxOpenDialog? _openDialog;

    public TreasureBoxGoods()
    {
        _goodsShowDropPopup = AddPopup<GoodsShowDropPopup>(GoodsDef.PopupOffset);
        _boxActivityPopup = AddPopup<BoxActivityPopup>(_boxActivityOffset);
    }

    private bool CountsForTreasureHunt => Entity.Interactive() && GetModule<ActivityModule>().HasValidActivity(ActivityType.TreasureHunt);
    private bool IsShowGuideTipArrow =>
        Entity.Interactive() && !IsShowDropGoods() && GetModule<GuideTipsActionModule>().IsShowArrowTips(ResourcesTypeDef.TreasureBox);

    /// <summary>A treasure hunt may have begun or ended.</summary>
    [Event(EventIdDef.ActivityRefresh)]
    public Task OnActivityRefresh(IEvent e) => UpdateView();

    protected override async Task OnClick()
    {
        Logger.Debug(LogTagDef.View, "Box Click1");
        await base.OnClick();
        if (Entity.State == GoodsState.Unactivated)
            return;
        if (IsShowDropGoods())
        {
            await DropWaiting();
            return;
        }
        GameEvents.Dispatch(EventIdDef.GuideClickGoods, EntityId);
        await OpenBoxInfoDialog();
    }

    private async Task OpenBoxInfoDialog()
    {
        if (_openDialog != null)
            return;
        _openDialog = await CreateTopView<BoxOpenDialog>(GetDestroyCancellationToken(), Entity);
        _openDialog?.SetOpenBoxCallBack(OnOpened);
    }

    /// <summary>Hides an emptied box, because <see cref="BoxOpenEffect"/> plays in its place.</summary>
    private void OnOpened()
    {
        RecycleBoxActivityPopup();
        if (IsDisappearing)
            GoodsContent?.SetAlpha(0);
    }

    protected override async Task UpdateView()
    {
        if (IsDisappearing)
            return;
        await OpenArrowTipsPopup(IsShowGuideTipArrow);
        await Task.WhenAll(ShowWaiting(IsShowDropGoods(), _goodsShowDropPopup), OpenBoxActivityPopup());
    }

    private bool IsShowDropGoods() => Entity.HasDrops();

    /// <summary>Marks a closed box while it counts for a treasure hunt.</summary>
    private Task OpenBoxActivityPopup() => _boxActivityPopup.ShowIf(!IsShowDropGoods() && CountsForTreasureHunt);

    /// <summary>An opened box never shows the mark again.</summary>
    private void RecycleBoxActivityPopup() => _boxActivityPopup.Recycle();
}
