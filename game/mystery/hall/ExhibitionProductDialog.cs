/*
 * Shows how long a hall still produces and lets the player finish at once for diamonds or shorten
 * the wait with a video. OnOpen keeps the hall in _entity, fills the texts and rewards, and starts
 * a timer that runs UpdateTime each second. No countdown is stored: the time left is worked out
 * anew from the hall's end time and the server clock, so changes to the hall show at the next
 * tick. Both buttons go through Choose and change the hall through GoodsModule.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Popup;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Mystery;

/// <summary>A hall while it produces: what it will give, and two ways to wait less. Open it with the hall; it closes when the time is up.</summary>
[Asset("Assets/Bundles/UI/UIView/Exhibition/Prefabs/ExhibitionProductDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class ExhibitionProductDialog : ChoicePanel
{
    private const string Info = "SafeArea/ImageBG/ImageInfoContent";
    private const string Buttons = "SafeArea/ImageBG/PanelButtons";

    [Component("SafeArea/ImageBG/ImageTitle/TextTitle")]
    public UIText TextTitle = null!;

    [Component(Info + "/ImageExp/TextLevel")]
    public UIText TextLevel = null!;

    [GameObject(Info + "/ImageExp/ImageReduce")]
    public SceneObject ImageReduce = null!;

    [Component(Info + "/ImageExp/ImageReduce/TextReduceTime")]
    public UIText TextReduceTime = null!;

    [SubView(Info + "/HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<ExhibitionRewardItem> Content = null!;

    [Component(Buttons + "/ButtonReward/TextValue")]
    public UIText TextValue = null!;

    [Component(Buttons + "/ButtonReward/ImageTimeBg/TextTime")]
    public UIText TextTime = null!;

    [GameObject(Buttons + "/ButtonAdvance")]
    public SceneObject ButtonAdvance = null!;

    [Component(Buttons + "/ButtonAdvance/Text")]
    public UIText TextAdvance = null!;

    [SubView(Buttons + "/ButtonAdvance/Image")]
    public VideoIcon VideoIcon = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    /// <summary>
    /// Set in OnOpen before the first call of GetCountDownTime, which reads it.
    /// </summary>
    private GoodsEntity _entity = null!;
    private List<ExhibitionHallAddGoodsContext> _rewards = [];

    /// <summary>
    /// Built on first use, because TextAdvance is still null while the dialog is being constructed.
    /// </summary>
    private VideoOffer Video => field ??= new(AdvertisingType.ExhibitionAd, TextAdvance);

    /// <summary>Formats a duration with its largest unit only.</summary>
    public static string FormatString(long seconds) =>
        seconds switch
        {
            >= 86400 => LocalizationUtils.GetLocalizedText("ID_EXHIBITION_DAY", seconds / 86400),
            >= 3600 => LocalizationUtils.GetLocalizedText("ID_EXHIBITION_HOUR", seconds / 3600),
            >= 60 => LocalizationUtils.GetLocalizedText("ID_EXHIBITION_Min", seconds / 60),
            _ => LocalizationUtils.GetLocalizedText("ID_EXHIBITION_SECOND", seconds),
        };

    [ComponentEvent("SafeArea/ImageBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnButtonCloseClick() => ClosePanel();

    [ComponentEvent(Info + "/ImageExp/ButtonTips", ViewEventType.ButtonClick)]
    public Task OnButtonHelpClick() => CreateTopView<ExhibitionHelpLevelUpDialog>(GetDestroyCancellationToken(), _entity);

    /// <summary>The price is always in diamonds, also while a festival takes gold elsewhere.</summary>
    [ComponentEvent(Buttons + "/ButtonReward", ViewEventType.ButtonClick)]
    public Task OnButtonSpeed() =>
        Choose(async () =>
        {
            // Worked out from the time left at the tap, so it can differ slightly from the price
            // on the button, which is as old as the last tick.
            var price = new TimePrice(ResourceType.Diamond, GoodsUtils.ExchangeTimeToDiamond(GetCountDownTime()));
            if (!await price.PayOrOfferMore(GetDestroyCancellationToken()))
                return false;
            // Reached only after payment. If the player does not pay, the hall goes on producing
            // as before.
            _goodsModule.ExhibitionCreateGoods(_entity, isPay: true);
            Recycle();
            return true;
        });

    [ComponentEvent(Buttons + "/ButtonAdvance", ViewEventType.ButtonClick)]
    public Task OnBtnAdvanceClick() => Choose(() => Video.Watch(Shorten, GetDestroyCancellationToken()));

    protected override async Task<bool> OnOpen(object? context)
    {
        if (context is not GoodsEntity hall || ExhibitionHallUtils.GetLevelRecord(hall) is not { } row)
            return false;
        // Must come before the time check below, which reads the hall from this field.
        _entity = hall;
        // With no time left, UpdateTime would recycle the dialog in the middle of its opening.
        if (GetCountDownTime() <= 0)
            return false;
        TextTitle.Value = GoodsUtils.GetGoodsName(hall.GoodsId);
        TextLevel.SetLocalizeId("ID_EXHIBITION_LEVEL", row.Stage, row.StageMax);
        // Seconds saved against level 1. With 7200 at level 1 and 5400 now, 1800 remain and the
        // label shows 30 minutes. At level 1, or when its record is missing, the result is 0 and
        // the label is hidden.
        int reduction = (ExhibitionHallUtils.GetExhibitionLevelRecord(hall.GoodsId, 1) ?? row).IntervalTime - row.IntervalTime;
        ImageReduce.Active = reduction > 0;
        TextReduceTime.Value = "-" + FormatString(reduction);
        // Decided once, at opening; the timer passes later times to Video only.
        ButtonAdvance.Active = Video.IsAvailable(GetCountDownTime());
        // Filled before the list is built, because OnItemEnabled looks up its reward here by
        // index.
        _rewards = ExhibitionHallUtils.ParseCastleLevelRewardItems(hall.GoodsId, row.Stage);
        Content.SetItemEnabledAction(OnItemEnabled);
        Content.ItemCount = _rewards.Count;
        Content.ForceRebuildItems(immediately: false);
        // Fills the price and the time at once, without waiting for the timer.
        UpdateTime();
        AttachTimer(1, UpdateTime, isLooped: true);
        return await base.OnOpen(context);
    }

    /// <summary>
    /// In seconds, and zero or negative once the time is up. The server clock is used, so the end
    /// does not depend on the clock of the device.
    /// </summary>
    private long GetCountDownTime() => ExhibitionHallUtils.GetEndTime(_entity) - ServerClock.Now;

    private async Task OnItemEnabled(ExhibitionRewardItem item, int index)
    {
        if (await item.Open())
            await item.SetData(_rewards[index]);
    }

    private void UpdateTime()
    {
        long left = GetCountDownTime();
        if (left <= 0)
        {
            Recycle();
            return;
        }
        TextValue.Value = GoodsUtils.ExchangeTimeToDiamond(left).ToString();
        TextTime.Value = TimeFormatUtils.TimeStampFormat(left);
        Video.Update(left);
    }

    private void Shorten(int seconds)
    {
        // The texts are not refreshed here. The next tick reads the new time, and closes the
        // dialog if none is left.
        _goodsModule.ExhibitionAddSpeed(_entity, seconds);
        HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_ADVERTISE_ACCELERAT");
    }
}
