/*
 * Runs the hall's production cycle from the state kept in its Entity: inactive, counting down or
 * holding rewards. UpdateView derives the material, the timer and the choice between two popups
 * from that state, and OnClick branches on the same tests. When the end time is reached, the timer
 * asks Board to create the goods. CountDrop later claims them through Board and refreshes the
 * view.
 */
using GameEngine;
using Hotfix.Game.UI.Mystery;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>The Star Hall. It is pale until a new treasure opens it; from then on it produces, and a tap collects or offers to hurry.</summary>
public sealed class ExhibitionGoods : GoodsView
{
    private readonly HeadPopup<AdPopupV1> _adPopupV1;
    private readonly HeadPopup<RewardShowDropPopup> _rewardShowDropPopup;
    private GameTimer? _timer;

    public ExhibitionGoods()
    {
        _adPopupV1 = AddPopup<AdPopupV1>(GoodsDef.CenterOffset);
        _rewardShowDropPopup = AddPopup<RewardShowDropPopup>(GoodsDef.PopupOffsetHigh);
    }

    private bool IsActive => Entity.GetIntProperty(GoodsPropertyType.ExhibitionLevel) > 0;
    private bool IsShowRewardDropItems => ExhibitionHallUtils.HasReward(Entity);

    /// <summary>Restarts the level-up effect.</summary>
    public void PlayUpgradeEffect()
    {
        if (GoodsContent?.TransformFind("EFF_ZLGShengJi") is not { Object: var shine })
            return;
        // Setting true alone would change nothing on an object that is already active, so it is
        // switched off first.
        shine.Active = false;
        shine.Active = true;
    }

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State == GoodsState.Unactivated)
            return;
        if (!IsActive)
            TellWhatOpensIt();
        else if (IsShowRewardDropItems)
            await DropWaiting();
        else
            await OpenExhibitionLevelUpDialog();
    }

    protected override Task UpdateView()
    {
        // Each refresh drops the old timer before it may start a new one, so two never run
        // together and none is left once the hall holds rewards.
        _timer?.Cancel();
        GoodsContent?.SetMaterial(IsActive ? GoodsMaterialType.Normal : GoodsMaterialType.NotBuilt);
        if (IsActive && !IsShowRewardDropItems)
            StartTimer();
        return Task.WhenAll(
            ShowWaiting(IsActive && IsShowRewardDropItems, _rewardShowDropPopup),
            OpenOrHide(IsActive && !IsShowRewardDropItems, _adPopupV1, UpdateAdPopup)
        );
    }

    private Task UpdateAdPopup() =>
        _adPopupV1.Show(popup => popup.Refresh(new AdPopupV1Context(ExhibitionHallUtils.GetEndTime(Entity), AdvertisingType.ExhibitionAd)));

    private Task OpenExhibitionLevelUpDialog() => CreateTopView<ExhibitionProductDialog>(GetDestroyCancellationToken(), Entity);

    private void StartTimer()
    {
        _timer = AttachTimer(1, UpdateTimer, isLooped: true);
        // Checks at once, so goods that are already due need not wait for the first tick.
        UpdateTimer();
    }

    private void UpdateTimer()
    {
        // The end second itself counts as due: with an end time of 100, a clock of 99 returns here
        // and 100 creates the goods.
        if (ServerClock.Now < ExhibitionHallUtils.GetEndTime(Entity))
            return;
        // The timer is looped, so it is stopped before the call, or the next tick could ask for
        // the goods again.
        _timer?.Cancel();
        Board.ExhibitionCreateGoods(Entity, isPay: false);
    }

    protected override Task CountDrop()
    {
        Board.ReceiveExhibitionGoodsReward(Entity);
        return Refresh();
    }

    /// <summary>Only a newly merged treasure opens the hall, so one that lay on the island from the start is not enough.</summary>
    private void TellWhatOpensIt()
    {
        string condition = ExhibitionHallUtils.GetExhibitionLevelRecord(Entity.GoodsId, 1)?.UpCondition ?? "";
        // A positive id is named in the first message; otherwise the last entry of the merge list
        // is named in the second, and an empty list shows nothing.
        if (Board.GetContainerGoods(condition) is > 0 and var missing)
            Screen.AddTextNotificationId("ID_EXHIBITION_NO_GOODS", GoodsUtils.GetGoodsName(missing));
        else if (ExhibitionHallUtils.GetMergeExhibitionGoodsItems(Entity.GoodsId) is [.., var treasure])
            Screen.AddTextNotificationId("ID_EXHIBITION_TIPS_DESC", GoodsUtils.GetGoodsName(treasure));
    }
}
