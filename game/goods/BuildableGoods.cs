using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// A building site: a mark while nobody builds, a countdown while somebody does. A tap offers to begin, or to have it sooner. The countdown
/// completes the building, and the rules put it in the place of the site.
/// </summary>
public class BuildableGoods : GoodsView
{
    /// <summary>Milliseconds.</summary>
    private const int ArrowDuration = 4000;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly HeadPopup<MarkPopup> _markPopup;
    private readonly HeadPopup<CraftsmenMarkPopup> _craftsmenMarkPopup;
    private readonly HeadPopup<BuildCountdownPopup> _countdownPopup;
    private readonly HeadPopup<BuildPopup> _buildPopup;
    private readonly HeadPopup<CastleArrowPopup> _castleArrow;

    public BuildableGoods()
    {
        _markPopup = AddPopup<MarkPopup>(GoodsDef.CenterOffset);
        _craftsmenMarkPopup = AddPopup<CraftsmenMarkPopup>(GoodsDef.CenterOffset);
        _countdownPopup = AddPopup<BuildCountdownPopup>(GoodsDef.CenterOffset, popup => popup.Refresh());
        _buildPopup = AddPopup<BuildPopup>(GoodsDef.PopupOffset, popup => popup.Refresh(), isHigh: true);
        _castleArrow = AddPopup<CastleArrowPopup>(GoodsDef.PopupOffset + new Vector2(0, 100));
    }

    /// <summary>What tells of its state. None when the time is up and the building comes in the next moment.</summary>
    private IHeadPopup? StatePopup =>
        !Entity.Interactive() ? null
        : Entity.HasBegun()
            ? Entity.GetLeftTime() > 0 ? _countdownPopup
                : null
        : _buildPopup.IsShown ? null
        : CraftsmenHelp.IsForCraftsmen(Entity) ? _craftsmenMarkPopup
        : _markPopup;

    /// <summary>The site has just been merged; building it is the next thing to do.</summary>
    public override Task ShowInfo() => OpenBuildPopup();

    /// <summary>It was finished while nobody looked.</summary>
    public void CompletedImmediately()
    {
        if (Entity.HasBegun() && Entity.GetLeftTime() < 1)
            _goodsModule.BuildComplete(Entity);
    }

    /// <summary>A craftsman comes and takes so many seconds off the time.</summary>
    public async Task CraftsmenWorkingStart(int reduceTime)
    {
        await ShowOnly(_countdownPopup, _craftsmenMarkPopup, _markPopup, _buildPopup);
        _countdownPopup.View?.PlayTimeReduceAnimation(reduceTime);
    }

    /// <summary>He has gone again, and the time is shorter.</summary>
    public void CraftsmenWorkingComplete() => _countdownPopup.View?.CraftsmenWorkComplete();

    /// <summary>The player looks for a worker, and this one will be free first: offers to finish now.</summary>
    public async Task RefreshPaymentStatus()
    {
        _countdownPopup.View?.RefreshPaymentStatus();
        await _castleArrow.Show();
        await Wait.Milliseconds(ArrowDuration, GetDestroyCancellationToken());
        _castleArrow.Hide();
    }

    /// <summary>Whether a craftsman is the one to ask depends on who is free.</summary>
    [Event(EventIdDef.WorkerResourcesRefresh)]
    public Task WorkerResourcesRefresh(IEvent e) => Entity.HasBegun() ? Task.CompletedTask : UpdateView();

    [Event(EventIdDef.QuickWorkerComplete)]
    public Task QuickWorkerComplete(IEvent e) => Refresh();

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State == GoodsState.Unactivated || Entity.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking))
            return;
        if (!Entity.HasBegun())
            await OpenBuildPopup();
        else if (Entity.IsNearlyDone())
            await CompleteWorking();
        else
            await OpenCompleteImmediately(
                CompleteWorking,
                seconds => _countdownPopup.View?.PlayTimeReduceAnimation(seconds),
                CraftsmenWorkingComplete
            );
    }

    protected override Task UpdateView() =>
        IsDisappearing ? Task.CompletedTask : ShowOnly(StatePopup, _markPopup, _craftsmenMarkPopup, _countdownPopup);

    private Task OpenBuildPopup() => ShowOnly(_buildPopup, _markPopup, _craftsmenMarkPopup);

    private Task CompleteWorking()
    {
        _goodsModule.BuildComplete(Entity);
        _countdownPopup.Hide();
        return Task.CompletedTask;
    }
}
