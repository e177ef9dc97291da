/*
 * Runs the popup of a planted crop. OnOpen hooks both countdowns to OnTick, then RefreshUI lets
 * StartTimer pick the countdown to show while UpdateView fills in the yield and the harvest bar.
 * The button opens a CompleteImmediately dialog, which gets OnCompleteCallBack for finishing at
 * once and a pair of callbacks for shortening by video. Finishing at once, or a video that uses up
 * the wait, ends in CropRipening; a countdown that runs out here only hides the popup.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common;
using Ostrel.UI;
using XlsxConvert.Auto.RewardConf;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows a growing crop's yield, remaining harvests and countdown. Its button offers to finish early. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/CropHarvestingPopup.prefab")]
public sealed class CropHarvestingPopup : PanelPopup
{
    [Component("PanelBG/TextCropName")]
    public UIText TextCropName = null!;

    [SubView("PanelBG/CommonComponentsGridSlider")]
    public CommonComponentsGridSlider Slider = null!;

    [Component("PanelBG/CommonComponentsGridSlider/ImageCropIcon")]
    public UIImage ImageCropIcon = null!;

    [SubView("PanelBG/ImageTimeBG")]
    public TimeCountdownItem Countdown = null!;

    [SubView("PanelBG/TimeCountdownPro")]
    public TimeCountdownProItem CountdownPro = null!;

    [SubView("PanelBG/ButtonFelling/ImageAdvertising")]
    public AdvertisingMark Advertising = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();

    public Task RefreshUI()
    {
        StartTimer();
        return UpdateView();
    }

    public async Task UpdateView()
    {
        int harvest = GetEntityHarvestGoods(),
            harvests = Entity.GetIntProperty(GoodsPropertyType.MaturityTimes);
        TextCropName.SetLocalizeId(GoodsUtils.GetGoodsConfig(harvest)?.Name);
        ImageCropIcon.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(harvest));
        // The second argument is what is left: with MaturityTimes 5 and HarvestTimes 2 the bar
        // gets 5 and 3.
        await Slider.RefreshGridLayOut(harvests, harvests - Entity.GetIntProperty(GoodsPropertyType.HarvestTimes));
    }

    /// <summary>Animates the countdown running down after a video. Call it before the entity's time is changed.</summary>
    public void PlayTimeReduceAnimation(int reduceTime)
    {
        // StartTimer keeps exactly one of the two countdowns active, so the active flag tells
        // which one the player sees.
        Countdown shown = Countdown.Object.Active ? Countdown : CountdownPro;
        shown.PlayTimeReduce(Entity.GetLeftTime(), reduceTime);
    }

    /// <summary>Restarts the countdown or ripens the crop. Call it after the entity's time has been changed.</summary>
    public void TimeReduceComplete()
    {
        if (Entity.GetLeftTime() < 1)
            CropRipening();
        else
            StartTimer();
    }

    [ComponentEvent("PanelBG/ButtonFelling", ViewEventType.ButtonClick)]
    public async Task OnBtnFellingClick()
    {
        if (await CreateTopView<CompleteImmediately>(GetDestroyCancellationToken(), Entity) is not { } dialog)
            return;
        dialog.SetCompleteCallBack(OnCompleteCallBack);
        dialog.ShortenByVideo(PlayTimeReduceAnimation, TimeReduceComplete, GetDestroyCancellationToken());
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnBackgroudClick() => FadeOutAndRecycle();

    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    public void CloseSelf()
    {
        CountdownPro.RecyclePopup();
        FadeOut();
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        // Both get the listener before RefreshUI starts a countdown, because a later StartTimer
        // may switch from one to the other.
        Countdown.SetTickListener(OnTick);
        CountdownPro.SetTickListener(OnTick);
        await RefreshUI();
        return true;
    }

    /// <summary>Reads the yield from the tables, because drawing a drop would advance the random generator.</summary>
    private int GetEntityHarvestGoods()
    {
        // Only the first parsed id counts. An id without a record gives 0 silently; a drop string
        // without any id gives 0 and an error in the log.
        if (DropUtils.ParseRewardString(Entity.GetStringProperty(GoodsPropertyType.HarvestableDrop)) is [var dropId, ..])
            return GameTables.Reader.GetRecord<RewardConf_Reward_Record>("Reward", dropId)?.Item ?? 0;
        Logger.Error(LogTagDef.View, "this Crop Not Drop,goodsId:{0}", Entity.GoodsId);
        return 0;
    }

    private void StartTimer()
    {
        int usual = GoodsUtils.GetGoodsConfig(Entity.GoodsId)?.HarvestTime ?? 0;
        // CountdownPro needs a usual time of at least LeastForSkills and a Plant bonus of 1 or
        // more. A null attribute fails the pattern and leaves the plain countdown.
        bool isQuicker =
            usual >= ItemWait.LeastForSkills && GetModule<HeroModule>().GetAttributeCount(NpcAttributeType.Plant) is { AttributeUp: >= 1 };
        Countdown.SetActive(!isQuicker);
        CountdownPro.SetActive(isQuicker);
        if (isQuicker)
        {
            // Both branches count to the entity's own end time, so the bonus is not applied here;
            // the usual time is passed along only to this countdown.
            CountdownPro.InitTimeCountdown(usual, Entity.GetEndTime(), TimerFinish);
            CountdownPro.SetPropertyType(NpcPropertyType.Plant, usual);
        }
        else
        {
            Countdown.InitTimeCountdown(Entity.GetEndTime(), TimerFinish);
        }
    }

    private void OnTick(long remaining) => Advertising.UpdateView(remaining);

    /// <summary>Only hides the popup; the crop's view ripens the crop by its own timer.</summary>
    private void TimerFinish() => FadeOut();

    private Task OnCompleteCallBack()
    {
        CropRipening();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Shared end of both ways to finish early. The popup fades out even when the crop already has
    /// its drops and CropRiping is skipped.
    /// </summary>
    private void CropRipening()
    {
        if (!Entity.HasDrops()) // it may have ripened by itself
            _goodsModule.CropRiping(Entity);
        FadeOut();
    }
}
