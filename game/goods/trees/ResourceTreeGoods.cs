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

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly HeadPopup<GridSliderPopup> _gridSliderPopup;
    private readonly HeadPopup<WorkerCountDownPopup> _workerCountDownPopup;
    private readonly HeadPopup<GoodsShowDropPopup> _goodsShowDropPopup;
    private readonly HeadPopup<NextGoodsShowPopup> _nextGoodsShowPopup;
    private readonly HeadPopup<GuideTipArrowPopup> _guideTipArrowPopup;
    private readonly HeadPopup<FellingTreePopup> _fellingTreePopup;

    public ResourceTreeGoods()
    {
        _gridSliderPopup = AddPopup<GridSliderPopup>(GoodsDef.CenterOffset + _above, popup => popup.UpdateView());
        _workerCountDownPopup = AddPopup<WorkerCountDownPopup>(
            GoodsDef.CenterOffset,
            popup =>
            {
                popup.OnFreeButtonClick(FellingComplete);
                return popup.Refresh();
            }
        );
        _goodsShowDropPopup = AddPopup<GoodsShowDropPopup>(
            GoodsDef.PopupOffset,
            popup =>
            {
                popup.SetClientClaimedHandle(ClaimedDropGoodsCallBack);
                return popup.Refresh();
            }
        );
        _nextGoodsShowPopup = AddPopup<NextGoodsShowPopup>(
            GoodsDef.PopupOffset,
            popup =>
            {
                popup.SetGoodsRewardClickHandle(_nextGoodsShowPopup!.Hide);
                return popup.UpdateView();
            }
        );
        _fellingTreePopup = AddPopup<FellingTreePopup>(
            GoodsDef.PopupOffset,
            popup =>
            {
                popup.SetFellingCallBack(OnFellingTree);
                return popup.UpdateView();
            },
            isHigh: true
        );
        _guideTipArrowPopup = AddHintArrow();
    }

    private enum Stage
    {
        Standing,
        Felling,
        DropsWait,

        /// <summary>The last round left no drops, and the goods that replace the tree wait for a tap.</summary>
        Over,
    }

    private Stage CurrentStage =>
        Entity.HasDrops() ? Stage.DropsWait
        : Entity.GetBooleanProperty(GoodsPropertyType.IsTipsNextGoods) ? Stage.Over
        : StartWorkerTime > 0 ? Stage.Felling
        : Stage.Standing;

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
        switch (CurrentStage)
        {
            case Stage.DropsWait:
                await OnClickDrop();
                break;
            case Stage.Over:
                _nextGoodsShowPopup.Hide();
                _goodsModule.DestroyCurrentEntityAndCreateNextGoods(Entity);
                break;
            case Stage.Felling:
                await OfferToFinish();
                break;
            default:
                _gridSliderPopup.Hide();
                _guideTipArrowPopup.Hide();
                await _fellingTreePopup.Show();
                break;
        }
    }

    /// <summary>Shows the popup of the current stage and hides the others.</summary>
    protected override async Task UpdateView()
    {
        if (IsDisappearing)
            return;
        if (Entity.Interactive())
            StartTimer(); // the round may end here
        Stage? stage = Entity.Interactive() && RemainingFellingTimes > 0 ? CurrentStage : null;
        (stage == Stage.Felling ? StartWorkEffect() : StopWorkEffect()).Forget(); // popups don't wait for the worker
        bool hasHint = stage == Stage.Standing && GetModule<GuideTipsActionModule>().IsShowArrowTips(ResourcesTypeDef.ResourcesTree);
        var hint = ShowOnly(hasHint ? _guideTipArrowPopup : null, _guideTipArrowPopup);
        await ShowOnly(
            stage switch
            {
                Stage.DropsWait => _goodsShowDropPopup,
                Stage.Over => _nextGoodsShowPopup,
                Stage.Felling => _workerCountDownPopup,
                Stage.Standing when IsShowSlider => _gridSliderPopup,
                _ => null,
            },
            _goodsShowDropPopup,
            _nextGoodsShowPopup,
            _workerCountDownPopup,
            _gridSliderPopup
        );
        await hint;
    }

    private async Task OnClickDrop()
    {
        if (_goodsModule.DropGoods(Entity.Location, Entity.DropItems, Entity))
        {
            await ClaimedDropGoodsCallBack();
            return;
        }
        await _goodsShowDropPopup.Show();
        Screen.AddTextNotificationId("ID_NO_SPACE");
    }

    /// <summary>The module raises no event for a tree that still stands, so the view updates itself.</summary>
    private Task ClaimedDropGoodsCallBack()
    {
        _goodsModule.FellingResourcesRewardClaimed(Entity);
        return UpdateView();
    }

    private Task OnFellingTree(ObResourcesContext info)
    {
        PlaySoundById(SoundIdDef.Fell);
        _goodsModule.FellingResourcesTree(Entity);
        return Task.CompletedTask;
    }
}
