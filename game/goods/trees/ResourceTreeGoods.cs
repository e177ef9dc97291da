using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// A tree that is felled in several rounds. Each round occupies a worker and leaves drops to collect; after the last one, other goods
/// replace the tree. The popup over it shows the current stage.
/// </summary>
public partial class ResourceTreeGoods : GoodsView
{
    private static readonly Vector2 _above = new(0, 50);

    private readonly HeadPopup<GridSliderPopup> _gridSliderPopup;
    private readonly HeadPopup<WorkerCountDownPopup> _workerCountDownPopup;
    private readonly HeadPopup<GoodsShowDropPopup> _goodsShowDropPopup;
    private readonly HeadPopup<NextGoodsShowPopup> _nextGoodsShowPopup;
    private readonly HeadPopup<FellingTreePopup> _fellingTreePopup;

    public ResourceTreeGoods()
    {
        _gridSliderPopup = AddPopup<GridSliderPopup>(GoodsDef.CenterOffset + _above);
        _workerCountDownPopup = AddPopup<WorkerCountDownPopup>(GoodsDef.CenterOffset);
        _goodsShowDropPopup = AddPopup<GoodsShowDropPopup>(GoodsDef.PopupOffset);
        _nextGoodsShowPopup = AddPopup<NextGoodsShowPopup>(GoodsDef.PopupOffset);
        _fellingTreePopup = AddPopup<FellingTreePopup>(GoodsDef.PopupOffset, isHigh: true);
    }

    private bool IsShowDrop => Entity.HasDrops();

    /// <summary>The last round left no drops, and the goods that replace the tree wait for a tap.</summary>
    private bool IsShowNextGoods => !IsShowDrop && Entity.GetBooleanProperty(GoodsPropertyType.IsTipsNextGoods);

    private bool IsFellingTree => !IsShowDrop && !IsShowNextGoods && StartWorkerTime > 0;
    private bool IsStanding => !IsShowDrop && !IsShowNextGoods && !IsFellingTree;

    private bool IsResTreeShowGuideTipArrow =>
        IsStanding && GetModule<GuideTipsActionModule>().IsShowArrowTips(ResourcesTypeDef.ResourcesTree);

    private int RemainingFellingTimes => Entity.GetIntProperty(GoodsPropertyType.RemainingFellingTimes);

    /// <summary>An untouched tree shows its bar of rounds only if it is movable.</summary>
    private bool IsShowSlider =>
        Entity.GetBooleanProperty(GoodsPropertyType.CanMove)
        || RemainingFellingTimes < Entity.GetIntProperty(GoodsPropertyType.FellingTimes);

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State == GoodsState.Unactivated)
            return;
        if (IsShowDrop)
            await DropWaiting();
        else if (IsShowNextGoods)
        {
            _nextGoodsShowPopup.Hide();
            Board.DestroyCurrentEntityAndCreateNextGoods(Entity);
        }
        else if (IsFellingTree)
            await OfferToFinish();
        else
            await OpenFellingPopup();
    }

    /// <summary>Shows the popup of the current stage and hides the others.</summary>
    protected override async Task UpdateView()
    {
        if (IsDisappearing)
            return;
        if (Entity.Interactive())
            StartTimer(); // the round may end here
        bool isLive = Entity.Interactive() && RemainingFellingTimes > 0;
        (isLive && IsFellingTree ? StartWorkEffect() : StopWorkEffect()).Forget(); // popups don't wait for the worker
        await Task.WhenAll(
            OpenArrowTipsPopup(isLive && IsResTreeShowGuideTipArrow),
            ShowWaiting(isLive && IsShowDrop, _goodsShowDropPopup),
            OpenOrHide(isLive && IsShowNextGoods, _nextGoodsShowPopup, DealNoDropShowNextGoods),
            OpenOrHide(isLive && IsFellingTree, _workerCountDownPopup, DealResourceTreeFellingState),
            OpenOrHide(isLive && IsStanding && IsShowSlider, _gridSliderPopup, DealResourceTreeNoFellState)
        );
    }

    private Task DealResourceTreeNoFellState() => _gridSliderPopup.Show(popup => popup.UpdateView());

    private Task DealResourceTreeFellingState() =>
        _workerCountDownPopup.Show(popup =>
        {
            popup.OnFreeButtonClick(FellingComplete);
            return popup.Refresh();
        });

    private Task DealNoDropShowNextGoods() =>
        _nextGoodsShowPopup.Show(popup =>
        {
            popup.SetGoodsRewardClickHandle(_nextGoodsShowPopup.Hide);
            return popup.UpdateView();
        });

    private Task OpenFellingPopup()
    {
        _gridSliderPopup.Hide();
        return Task.WhenAll(
            OpenArrowTipsPopup(isWanted: false),
            _fellingTreePopup.Show(popup =>
            {
                popup.SetFellingCallBack(OnFellingTree);
                return popup.UpdateView();
            })
        );
    }

    /// <summary>The module raises no event for a tree that still stands, so the view updates itself.</summary>
    protected override Task CountDrop()
    {
        Board.FellingResourcesRewardClaimed(Entity);
        return UpdateView();
    }

    private Task OnFellingTree(ObResourcesContext info)
    {
        PlaySoundById(SoundIdDef.Fell);
        Board.FellingResourcesTree(Entity);
        return Task.CompletedTask;
    }
}
