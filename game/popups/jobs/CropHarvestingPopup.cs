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
    /// <summary>Milliseconds that the countdown takes to run down after a video.</summary>
    private const int TimeReduceDuration = 1000;

    /// <summary>Hero skills do not apply to crops that grow faster than this many seconds.</summary>
    private const int ShortestImproved = 100;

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

    public async Task RefreshUI()
    {
        StartTimer();
        int harvests = Entity.GetIntProperty(GoodsPropertyType.MaturityTimes);
        await Slider.RefreshGridLayOut(harvests, harvests - Entity.GetIntProperty(GoodsPropertyType.HarvestTimes));
    }

    [ComponentEvent("PanelBG/ButtonFelling", ViewEventType.ButtonClick)]
    public async Task OnBtnFellingClick()
    {
        if (await CreateTopView<CompleteImmediately>(GetDestroyCancellationToken(), Entity) is not { } dialog)
            return;
        dialog.SetCompleteCallBack(OnCompleteCallBack);
        dialog.SetPlayAdCallback(OnAdPlayingFinish);
    }

    [ComponentEvent("/", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.None)]
    [ComponentEvent("PanelBG", ViewEventType.ButtonClick)]
    public void OnBackgroudClick() => FadeOutAndRecycle();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        Countdown.SetTickListener(left => Advertising.UpdateView(left));
        CountdownPro.SetTickListener(left => Advertising.UpdateView(left));
        int harvest = GetEntityHarvestGoods();
        TextCropName.SetLocalizeId(GoodsUtils.GetGoodsConfig(harvest)?.Name);
        ImageCropIcon.Sprite = await LoadAssetAsync<Sprite>(GoodsUtils.GetGoodsResourcesPath(harvest));
        await RefreshUI();
        return true;
    }

    /// <summary>Reads the yield from the tables, because drawing a drop would advance the random generator.</summary>
    private int GetEntityHarvestGoods()
    {
        if (DropUtils.ParseRewardString(Entity.GetStringProperty(GoodsPropertyType.HarvestableDrop)) is [var dropId, ..])
            return GameTables.Reader.GetRecord<RewardConf_Reward_Record>("Reward", dropId)?.Item ?? 0;
        Logger.Error(LogTagDef.View, "this Crop Not Drop,goodsId:{0}", Entity.GoodsId);
        return 0;
    }

    private void StartTimer()
    {
        int usual = GoodsUtils.GetGoodsConfig(Entity.GoodsId)?.HarvestTime ?? 0;
        bool isQuicker =
            usual >= ShortestImproved && GetModule<HeroModule>().GetAttributeCount(NpcAttributeType.Plant) is { AttributeUp: >= 1 };
        Countdown.SetActive(!isQuicker);
        CountdownPro.SetActive(isQuicker);
        if (isQuicker)
        {
            CountdownPro.InitTimeCountdown(usual, Entity.GetEndTime(), FadeOut);
            CountdownPro.SetPropertyType(NpcPropertyType.Plant, usual);
        }
        else
        {
            Countdown.InitTimeCountdown(Entity.GetEndTime(), FadeOut);
        }
    }

    private Task OnCompleteCallBack()
    {
        Ripen();
        return Task.CompletedTask;
    }

    private async Task OnAdPlayingFinish(int subTime)
    {
        Countdown shown = Countdown.Object.Active ? Countdown : CountdownPro;
        shown.PlayTimeReduce(Entity.GetLeftTime(), subTime);
        GetModule<GoodsModule>().CutTime(Entity, subTime);
        await Wait.Milliseconds(TimeReduceDuration, GetDestroyCancellationToken());
        if (Entity.GetLeftTime() < 1)
            Ripen();
        else
            StartTimer();
    }

    private void Ripen()
    {
        if (!Entity.HasDrops()) // it may have ripened by itself
            _goodsModule.CropRiping(Entity);
        FadeOut();
    }
}
