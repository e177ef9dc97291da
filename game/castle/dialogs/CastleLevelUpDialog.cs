/*
 * Runs on two paths that share GetCountDownTime. UpdateView fills what depends on the castle's
 * level and starts a looping timer, whose ticks in UpdateTimer renew the countdown text, the price
 * and the video offer. The two buttons go through Choose and lead to a speed-up call on the goods
 * module, one for currency and one after a video. The remaining time is not stored in a field, so
 * display and payment both work it out from the castle and the server clock.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Popup;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Castle;

/// <summary>
/// The window of a castle during its cooldown: level, next yield, and buttons to pay or watch a video. It closes when the cooldown ends.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Castle/Prefabs/CastleUpLevelDialog.prefab")]
[UIView(UILevel.Window)]
public sealed class CastleLevelUpDialog : CastleDialog
{
    private const string Top = "SafeArea/ImageBG/ImageTop/",
        Buttons = "SafeArea/ImageBG/PanelButtons/";
    private const float BarWidth = 468;

    [Component(Top + "Stars/ImageStar${range}/ImageFill${range}", 1, CastleStars.Count)]
    public List<UIImage> ImageFills = null!;

    [Component(Top + "ImageSlider/ImageFill")]
    public RectTransform ImageSliderFill = null!;

    [Component(Top + "ImageSlider/TextScore")]
    public UIText TextScore = null!;

    [SubView(Top + "ImageRewardContent/HorizontalScrollView/Viewport/Content")]
    public UILayoutGroup<CastleRewardShowItem> CastleRewardItemContent = null!;

    [Component(Buttons + "ButtonRefresh/TextPay")]
    public UIText TextPay = null!;

    [Component(Buttons + "ButtonRefresh/Image")]
    public UIImage ImageIcon = null!;

    [Component(Buttons + "ButtonRefresh/ImageCountdown/TextTime")]
    public UIText Time = null!;

    [Component("SafeArea/ImageBG/ImageRole")]
    public UIImage ImageRole = null!;

    [GameObject(Buttons + "ButtonAdvance")]
    public SceneObject ButtonAdvance = null!;

    [Component(Buttons + "ButtonAdvance/Text")]
    public UIText TextAdvance = null!;

    [SubView(Buttons + "ButtonAdvance/Image")]
    public VideoIcon ButtonAdvanceImage = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private GameTimer? _timer;

    /// <summary>
    /// Created on first use and then kept: the component fields passed in are still null while the
    /// object is being constructed, so an initializer could not supply them.
    /// </summary>
    private VideoOffer Video => field ??= new(AdvertisingType.CastleAd, TextAdvance);
    private PriceTag Price => field ??= new(TextPay, ImageIcon, LoadAsset<Sprite>);

    /// <summary>Read from the clock each time, so that nobody pays for time that has passed while the game was paused.</summary>
    public long GetCountDownTime() => CastleUtils.GetRestEnd(Entity) - ServerClock.Now;

    [ComponentEvent("SafeArea/ImageBG/ImageTitle/ButtonClose", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIClose)]
    [ComponentEvent("Image", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIClose)]
    public Task OnBtnCloseClick() => ClosePanel();

    [ComponentEvent(Top + "ImageSlider/ButtonHowLevel", ViewEventType.ButtonClick)]
    public Task OnBtnHowToLevelClick() => CreateTopView<CastleLevelHelpDialog>(GetDestroyCancellationToken(), Entity);

    [ComponentEvent(Top + "ImageRewardContent/ButtonAnim", ViewEventType.ButtonClick)]
    public Task OnBtnAnimClick() => CreateTopView<CastleGodBeastDialog>(GetDestroyCancellationToken(), Entity);

    [ComponentEvent(Buttons + "ButtonRefresh", ViewEventType.ButtonClick)]
    public Task OnBtnRefreshClick() =>
        Choose(async () =>
        {
            // Read once, so the price and the time paid for belong together. A tap just after the
            // end, say at 1003 for an end of 1000, gives -3, which becomes 0.
            long left = Math.Max(0, GetCountDownTime());
            var price = TimePrice.Of(left);
            // Leaves before the goods module is asked when the price tag does not cover the price
            // just worked out.
            if (!Price.Covers(price))
                return false;
            // Only a successful call returns true. After a refusal the player is offered more, and
            // the result is still false because this tap has shortened nothing.
            if (_goodsModule.CastleAddSpeedWithCurrency(Entity, left))
                return true;
            await price.OfferMore(GetDestroyCancellationToken());
            return false;
        });

    [ComponentEvent(Buttons + "ButtonAdvance", ViewEventType.ButtonClick)]
    public Task OnBtnAdvanceClick() => Choose(() => Video.Watch(Shorten, GetDestroyCancellationToken()));

    protected override void UpdateView()
    {
        // Set ahead of the row check, so the button follows the remaining time even when the level
        // has no table row.
        ButtonAdvance.Active = Video.IsAvailable(GetCountDownTime());
        if (CastleUtils.GetCastleLevelConfig(Entity) is not { } row)
            return;
        int level = CastleUtils.GetLevel(Entity),
            exp = Entity.GetIntProperty(GoodsPropertyType.CastleExp);
        bool isTop = level >= row.StageMax;
        CastleStars.Fill(ImageFills, Entity);
        // BarWidth is a float, so the division keeps its fraction: 30 of 120 experience gives 468
        // * 30 / 120 = 117. At the top level the bar is full whatever the experience is.
        ImageSliderFill.SetWidth(isTop ? BarWidth : BarWidth * exp / row.Stageexe);
        TextScore.Value = isTop ? "Max" : LocalizationUtils.GetLocalizedText("ID_CASTLE_SCORE", exp, row.Stageexe);
        CastleRewardItemContent.Show(CastleUtils.ParseCastleLevelRewardItems(Entity.GoodsId, level), OnCastleRewardItemEnabled);
        if (CastleUtils.GetCastleDisplayRecord(Entity.GoodsId) is { } display)
            ImageRole.Sprite = LoadAsset<Sprite>(PathDef.NpcDir + display.Npc);
        // UpdateView runs again on each refresh; without the cancel, every refresh would add
        // another loop calling UpdateTimer.
        _timer?.Cancel();
        _timer = AttachTimer(1, UpdateTimer, isLooped: true);
        // Fills in the time and price at once instead of leaving them to the first tick.
        UpdateTimer();
    }

    private static Task OnCastleRewardItemEnabled(CastleRewardShowItem item, CastleAddGoodsContext reward) => item.Open(reward);

    /// <summary>
    /// Handed to Video.Watch as its callback, which supplies the seconds. The countdown text is
    /// left to the next tick, which reads the castle again.
    /// </summary>
    private void Shorten(int seconds)
    {
        _goodsModule.CastleAddSpeed(Entity, seconds);
        HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_ADVERTISE_ACCELERAT");
    }

    private void UpdateTimer()
    {
        long left = GetCountDownTime();
        // Also true for a castle that has never produced: its rest end is 0, so the difference is
        // negative. The return keeps such values away from the time text and the price.
        if (left < 1)
        {
            ClosePanel().Forget();
            return;
        }
        Time.Value = TimeFormatUtils.TimeStampFormat(left);
        Price.Show(TimePrice.Of(left));
        Video.Update(left);
    }
}
