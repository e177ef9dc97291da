using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// A building site: a mark while nobody builds, a countdown while somebody does. A tap offers to begin, or to have it sooner. The countdown
/// completes the building, and the rules put it in the place of the site.
/// The views of all kinds of sites derive from this one.
/// </summary>
public class BuildableGoods : GoodsView, ITimedGoods
{
    /// <summary>Milliseconds.</summary>
    private const int ArrowDuration = 4000;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly HeadPopup<MarkPopup> _markPopup;
    private readonly HeadPopup<CraftsmenMarkPopup> _craftsmenMarkPopup;
    private readonly HeadPopup<BuildCountdownPopup> _countdownPopup;
    private readonly IHeadPopup _buildPopup;
    private readonly HeadPopup<CastleArrowPopup> _castleArrow;

    public BuildableGoods()
        : this(isLarge: false) { }

    /// <param name="isLarge">The site covers two by two cells.</param>
    protected BuildableGoods(bool isLarge)
    {
        var center = isLarge ? GoodsDef.FourTileCenterOffset : GoodsDef.CenterOffset;
        var head = isLarge ? GoodsDef.FourTilePopupOffset : GoodsDef.PopupOffset;
        _markPopup = AddPopup<MarkPopup>(center);
        _craftsmenMarkPopup = AddPopup<CraftsmenMarkPopup>(center);
        _countdownPopup = AddPopup<BuildCountdownPopup>(center, popup => popup.Refresh());
        _buildPopup = AddStartPopup(head);
        _castleArrow = AddPopup<CastleArrowPopup>(head + new Vector2(0, 100));
    }

    protected virtual bool ShowsState => Entity.Interactive();

    /// <summary>Whether a tap gets the animation and sound that all items answer with.</summary>
    protected virtual bool ShowsClick => true;

    /// <summary>What tells of its state. None when the time is up and the building comes in the next moment.</summary>
    private IHeadPopup? StatePopup =>
        !ShowsState ? null
        : Entity.HasBegun()
            ? Entity.GetLeftTime() > 0 ? _countdownPopup
                : null
        : _buildPopup.IsShown ? null
        : IsShowCraftsmenMark() ? _craftsmenMarkPopup
        : _markPopup;

    /// <summary>The site has just been merged; building it is the next thing to do.</summary>
    public override Task ShowInfo() => OpenBuildPopup();

    public bool IsBuilding() => Entity.HasBegun() && Entity.GetLeftTime() > 0;

    /// <summary>It was finished while nobody looked.</summary>
    public bool CompletedImmediately()
    {
        bool isDue = Entity.HasBegun() && Entity.GetLeftTime() < 1;
        if (isDue)
            _goodsModule.BuildComplete(Entity);
        return isDue;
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

    protected virtual bool IsShowCraftsmenMark() => CraftsmenHelp.IsForCraftsmen(Entity);

    /// <summary>The popup that offers to begin. Called by the constructor.</summary>
    protected virtual IHeadPopup AddStartPopup(Vector2 offset) => AddPopup<BuildPopup>(offset, popup => popup.Refresh(), isHigh: true);

    protected override async Task OnClick()
    {
        if (ShowsClick)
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
