/*
 * A castle moves through work, waiting goods and rest, and this view keeps its popups, effects and
 * animation in step with that. OnClick picks the action for the current state, and the product
 * popup calls back into Produce, which runs one timed round of work through Board. UpdateView
 * redraws everything from Entity, and during the rest it keeps a timer that calls it again once
 * the rest is over. The _isProducting flag ties these paths together: it blocks taps, a second
 * round and the drop popup.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Castle;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Objects.Goods;

/// <summary>
/// A finished castle. A tap collects the goods that wait in it, or else offers to produce, or opens its window during the cooldown.
/// </summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/GoodsSizeTwo.prefab")]
public sealed class CastleGoods : GoodsView
{
    private const string EffectDir = "Assets/Bundles/Effects/Prefabs/";
    private const float AppearEffectSeconds = 5;

    private readonly HeadPopup<AdPopupV1> _adPopupV1;
    private readonly HeadPopup<GoodsShowDropPopup> _goodsShowDrop;
    private readonly HeadPopup<CastleProductPopup> _castleProductPopup;
    private readonly HeadPopup<CastleStarPopup> _castleStarPopup;
    private readonly ItemEffect _effectComplete,
        _effectInterval,
        _effectCreate;
    /// <summary>
    /// Set only by Produce, from the accepted start of work until Board has ended it.
    /// </summary>
    private bool _isProducting;
    /// <summary>
    /// Looping one-second timer that exists only while the castle rests; otherwise null.
    /// </summary>
    private GameTimer? _restTimer;

    public CastleGoods()
    {
        _castleStarPopup = AddPopup<CastleStarPopup>(GoodsDef.FourTileCenterOffset + new Vector2(0, 20));
        _adPopupV1 = AddPopup<AdPopupV1>(GoodsDef.CenterOffset);
        _goodsShowDrop = AddPopup<GoodsShowDropPopup>(new(277, 218));
        _castleProductPopup = AddPopup<CastleProductPopup>(new(277, 168), isHigh: true);
        _effectComplete = AddEffect(EffectDir + "EFF_ChengBaoWanCheng.prefab", GoodsDef.CenterOffsetScene);
        _effectInterval = AddEffect(EffectDir + "EFF_ChengBaoLengQue.prefab", new(1.56f, .64f));
        _effectCreate = AddEffect(EffectDir + "EFF_ChengBaoHeCheng.prefab", new(2.77f, .5f));
    }

    private bool IsTopLevel => CastleUtils.IsTopLevel(Entity);

    public bool IsShowDrop() => Entity.HasDrops();

    /// <summary>
    /// The exact end moment already counts as rested.
    /// </summary>
    public bool IsCanProduct() => ServerClock.Now >= CastleUtils.GetRestEnd(Entity);

    /// <summary>Plays while the player drags an item that the castle accepts.</summary>
    public void PlayStarExpandAnimation()
    {
        PlayAnimation("DouDong05");
        if (!IsTopLevel)
            _castleStarPopup.View?.PlayCastleScaleAnimation();
    }

    public void ResetStarExpandAnimation()
    {
        PlayNormalAnimation();
        _castleStarPopup.View?.RestPlayAnimation();
    }

    [Event(EventIdDef.CastleDevourOnDragBuildingFinish)]
    public void OnCastleDevourFinish(IEvent e)
    {
        // The event names one castle by its id, so other castles keep their animation.
        if (e.TryGetContext(out ulong castleId) && castleId == EntityId)
            ResetStarExpandAnimation();
    }

    public override async Task MovingComplete()
    {
        await Refresh();
        PlayNormalAnimation();
    }

    protected override async Task OnClick()
    {
        // While work runs, a tap gives only the click sound; it skips the base click and opens
        // nothing.
        if (_isProducting)
        {
            PlayClickSound();
            return;
        }
        await base.OnClick();
        if (Entity.State == GoodsState.Unactivated)
            return;
        if (IsTopLevel)
            PlayNormalAnimation();
        // Waiting goods come first, even if the rest is over, because Produce refuses to start
        // while drops remain.
        if (IsShowDrop())
            await DropWaiting();
        else if (IsCanProduct())
            await OpenProductPopup();
        else
            await CreateTopView<CastleLevelUpDialog>(GetDestroyCancellationToken(), Entity);
    }

    protected override Task UpdateView()
    {
        if (IsDisappearing)
            return Task.CompletedTask;
        // Updates can follow each other during one rest, so the old timer is cancelled first;
        // otherwise each update would add another loop.
        _restTimer?.Cancel();
        _restTimer = IsCanProduct() ? null : AttachTimer(1, CheckRest, isLooped: true);
        return Task.WhenAll(
            OpenCastleStarPopup(),
            UpdateAdPopup(),
            ShowEffect(),
            ShowWaiting(IsShowDrop() && !_isProducting, _goodsShowDrop)
        );
    }

    protected override void PlayIdleAnimation() => PlayNormalAnimation();

    protected override void PlayOtherAppearAnimation()
    {
        // The effect is not awaited, so the appearance goes on at once; the timer recycles the
        // effect after five seconds.
        _effectCreate.Show().Forget();
        AttachTimer(AppearEffectSeconds, _effectCreate.Recycle);
    }

    private Task OpenCastleStarPopup() => _castleStarPopup.Show(popup => popup.Refresh());

    private Task UpdateAdPopup() =>
        _adPopupV1.Show(popup => popup.Refresh(new AdPopupV1Context(CastleUtils.GetRestEnd(Entity), AdvertisingType.CastleAd)));

    private Task OpenProductPopup() =>
        _castleProductPopup.Show(popup =>
        {
            popup.SetProductCallBack(Produce);
            return popup.Refresh();
        });

    private Task ShowEffect() => IsCanProduct() ? ShowCompleteEffect() : ShowIntervalEffect();

    private Task ShowCompleteEffect()
    {
        // The two effects exclude each other, so each method hides the other one before showing
        // its own.
        _effectInterval.Hide();
        return _effectComplete.Show();
    }

    private Task ShowIntervalEffect()
    {
        _effectComplete.Hide();
        return _effectInterval.Show();
    }

    /// <summary>Only a castle at its top level has an idle animation.</summary>
    private void PlayNormalAnimation()
    {
        // The running animation is stopped at every level, so below the top level the castle ends
        // up still.
        GoodsContent?.StopAnimation();
        if (IsTopLevel)
            PlayAnimation("DouDong03");
    }

    private void CheckRest()
    {
        // UpdateView cancels this timer when the rest has ended, so the redraw happens once and
        // not every second.
        if (IsCanProduct())
            UpdateView().Forget();
    }

    protected override Task CountDrop()
    {
        // The goods are collected before the redraw, so that the drop popup is judged by what is
        // left in the castle.
        Board.CastleRewardCollection(Entity);
        return UpdateView();
    }

    private async Task Produce()
    {
        // Checked again here because the callback runs later than the tap that opened the popup,
        // and the state may have changed in between.
        if (_isProducting || IsShowDrop())
            return;
        // A refused start leaves the flag and the animation untouched, so the player can try again
        // after the notice.
        if (!Board.StartCastleWork(Entity))
        {
            GetModule<GuideTipsArrowModule>().OnResponseTime(GuideTipsResponseTime.WorkerNoEnough);
            Screen.AddTextNotificationId("ID_NO_WORKER");
            return;
        }
        _isProducting = true;
        PlaySoundById(SoundIdDef.Building);
        PlayAnimation("DouDong04");
        await Wait.Seconds(GoodsModule.CastleWorkTime, GetDestroyCancellationToken());
        Board.EndCastleWork(Entity);
        // Cleared before the refresh, because UpdateView keeps the drop popup hidden as long as
        // the flag is set.
        _isProducting = false;
        await Refresh();
        PlayNormalAnimation();
    }
}
