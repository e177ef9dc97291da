using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// A tree that is felled in several rounds. Each keeps a worker busy for a while and leaves things that wait to be taken; after the last one
/// something else stands in its place. The item knows how far it is, and the popup over it says so.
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

        /// <summary>The last round left nothing; what comes after the tree is on offer.</summary>
        Over,
    }

    private Stage CurrentStage =>
        Entity.HasDrops() ? Stage.DropsWait
        : Entity.GetBooleanProperty(GoodsPropertyType.IsTipsNextGoods) ? Stage.Over
        : StartWorkerTime > 0 ? Stage.Felling
        : Stage.Standing;

    private int RemainingFellingTimes => Entity.GetIntProperty(GoodsPropertyType.RemainingFellingTimes);

    /// <summary>One that nobody has touched yet tells its rounds only if it can be carried about.</summary>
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

    /// <summary>Shows the popup of the present stage; the others go. One that was there already stays as it is.</summary>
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

    /// <summary>The rules count the round, but tell nobody of a tree that stands on.</summary>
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
