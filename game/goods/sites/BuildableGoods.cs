using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// The base view of all building sites. It shows a mark before the work starts and a countdown during it; a tap offers to start or to
/// finish early. When the countdown ends, <see cref="GoodsModule"/> replaces the site with the building.
/// </summary>
public class BuildableGoods : GoodsView, ITimedGoods
{
    /// <summary>How long the arrow is shown, in milliseconds.</summary>
    private const int ArrowDuration = 4000;

    private readonly HeadPopup<MarkPopup> _markPopup;
    private readonly HeadPopup<CraftsmenMarkPopup> _craftsmenMarkPopup;
    private readonly HeadPopup<BuildCountdownPopup> _countdownPopup;
    private readonly HeadPopup<BuildPopup> _buildPopup;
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
        _countdownPopup = AddPopup<BuildCountdownPopup>(center);
        _buildPopup = AddPopup<BuildPopup>(head, isHigh: true);
        _castleArrow = AddPopup<CastleArrowPopup>(head + new Vector2(0, 100));
    }

    protected virtual bool ShowsState => Entity.Interactive();

    /// <summary>Whether a tap gets the animation and sound that all items answer with.</summary>
    protected virtual bool ShowsClick => true;

    /// <summary>The popup that offers to start the work.</summary>
    protected virtual IHeadPopup StartPopup => _buildPopup;

    /// <summary>Called for a site that was just merged, so the build popup opens without a tap.</summary>
    public override Task ShowInfo() => OpenBuildPopup();

    public bool IsBuilding() => Entity.HasBegun() && Entity.GetLeftTime() > 0;

    /// <summary>Completes the building if its time ran out while the board was closed.</summary>
    public bool CompletedImmediately()
    {
        bool isDue = Entity.HasBegun() && Entity.GetLeftTime() < 1;
        if (isDue)
            Board.BuildComplete(Entity);
        return isDue;
    }

    /// <summary>Shows a craftsman taking this many seconds off the countdown.</summary>
    public async Task CraftsmenWorkingStart(int reduceTime)
    {
        HideMarks();
        StartPopup.Hide();
        await OpenCountDownPopup();
        _countdownPopup.View?.PlayTimeReduceAnimation(reduceTime);
    }

    /// <summary>Restarts the countdown after a craftsman has shortened the work.</summary>
    public void CraftsmenWorkingComplete() => _countdownPopup.View?.CraftsmenWorkComplete();

    /// <summary>Points at this site and offers to finish it now. Called when no worker is free and this site will be done first.</summary>
    public async Task RefreshPaymentStatus()
    {
        _countdownPopup.View?.RefreshPaymentStatus();
        await OpenArrowPopup();
    }

    /// <summary>The choice between the two marks depends on whether a worker is free.</summary>
    [Event(EventIdDef.WorkerResourcesRefresh)]
    public Task WorkerResourcesRefresh(IEvent e) => Entity.HasBegun() ? Task.CompletedTask : UpdateView();

    [Event(EventIdDef.QuickWorkerComplete)]
    public Task QuickWorkerComplete(IEvent e) => Refresh();

    protected virtual bool IsShowCraftsmenMark() => CraftsmenHelp.IsShowCraftsmenMark(Entity);

    protected virtual Task ShowStartPopup() => _buildPopup.Show(popup => popup.Refresh());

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

    /// <summary>Shows nothing when the time is up, since the building replaces the site in a moment.</summary>
    protected override Task UpdateView()
    {
        if (IsDisappearing)
            return Task.CompletedTask;
        var countdown = OpenOrHide(ShowsState && IsBuilding(), _countdownPopup, OpenCountDownPopup);
        if (ShowsState && !Entity.HasBegun() && !StartPopup.IsShown)
            return OpenFreePopup();
        HideMarks();
        return countdown;
    }

    /// <summary>Without a popup, nothing else would complete a building whose time ran out while the popup was loading.</summary>
    private async Task OpenCountDownPopup()
    {
        await _countdownPopup.Show(popup => popup.Refresh());
        if (_countdownPopup.View == null && !IsDisappearing && !IsHeld)
            CompletedImmediately();
    }

    /// <summary>Marks a site on which the work has not begun.</summary>
    private Task OpenFreePopup() => IsShowCraftsmenMark() ? OpenCraftsmenWorkPopup() : OpenMarkPopup();

    private Task OpenCraftsmenWorkPopup()
    {
        _markPopup.Hide();
        return _craftsmenMarkPopup.Show();
    }

    private Task OpenMarkPopup()
    {
        _craftsmenMarkPopup.Hide();
        return _markPopup.Show();
    }

    private void HideMarks()
    {
        _markPopup.Hide();
        _craftsmenMarkPopup.Hide();
    }

    private Task OpenBuildPopup()
    {
        HideMarks();
        return ShowStartPopup();
    }

    private async Task OpenArrowPopup()
    {
        await _castleArrow.Show();
        await Wait.Milliseconds(ArrowDuration, GetDestroyCancellationToken());
        _castleArrow.Hide();
    }

    private Task CompleteWorking()
    {
        Board.BuildComplete(Entity);
        _countdownPopup.Hide();
        return Task.CompletedTask;
    }
}
