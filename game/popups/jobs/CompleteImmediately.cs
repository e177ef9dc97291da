using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// Offers to pay, watch a video, or stop the work on an item. The dialog charges the price; its opener's callbacks change the item. Open it
/// with the item.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/CompleteImmediately/Prefabs/CompleteImmediately.prefab")]
[UIView(UILevel.Window)]
public sealed class CompleteImmediately : ChoicePanel
{
    private const float NarrowGap = 26,
        WideGap = 100;

    /// <summary>Milliseconds that a countdown takes to run down after a video.</summary>
    private const int RunDownTime = 1000;

    [GameObject("SafeArea/ImageBG/TextAdTip")]
    public SceneObject AdTipObj = null!;

    [GameObject("SafeArea/ImageBG/ButtonContent/ButtonComplete")]
    public SceneObject ButtonComplete = null!;

    [Component("SafeArea/ImageBG/ButtonContent/ButtonComplete/Image")]
    public UIImage ImageIcon = null!;

    [Component("SafeArea/ImageBG/ButtonContent/ButtonComplete/TextNumber")]
    public UIText TextNumber = null!;

    [GameObject("SafeArea/ImageBG/ButtonContent/ButtonFreeComplete")]
    public SceneObject ButtonFreeComplete = null!;

    [GameObject("SafeArea/ImageBG/ButtonContent/ButtonAdvance")]
    public SceneObject ButtonAdvance = null!;

    [SubView("SafeArea/ImageBG/ButtonContent/ButtonAdvance/Image")]
    public VideoIcon ButtonAdvanceImage = null!;

    [Component("SafeArea/ImageBG/ButtonContent/ButtonAdvance/Text")]
    public UIText TextAdvance = null!;

    [GameObject("SafeArea/ImageBG/ButtonContent/ButtonStop")]
    public SceneObject ButtonStop = null!;

    [Component("SafeArea/ImageBG/ButtonContent")]
    public LineGroup ButtonContent = null!;

    [Component("SafeArea/ImageBG/ImageContent/ImageGoods")]
    public UIImage ImageGoods = null!;

    [Component("SafeArea/ImageBG/ImageContent/TextName")]
    public UIText TextName = null!;

    [SubView("SafeArea/ImageBG/ImageContent/TimeCountdown")]
    public TimeCountdownItem Countdown = null!;

    private readonly int _rewardedHideSecond = FunctionUtils.GetIntValue(FunctionIdDef.BuildHideAdSecond);
    private GoodsEntity _entity = null!;
    private Func<Task>? _completeCallBack,
        _stopCallBack;
    private Func<int, Task>? _playAdCallback;

    private VideoOffer Video => field ??= new(AdvertisingType.BuildAd, TextAdvance);
    private PriceTag Price => field ??= new(TextNumber, ImageIcon, LoadAsset<Sprite>);

    /// <summary>The callback runs when the player has paid to finish now.</summary>
    public void SetCompleteCallBack(Func<Task> callback) => _completeCallBack = callback;

    /// <summary>The callback runs when the player stops the work.</summary>
    public void SetStopCallBack(Func<Task> callback) => _stopCallBack = callback;

    /// <summary>The callback gets the seconds that a watched video takes off.</summary>
    public void SetPlayAdCallback(Func<int, Task> callback) => _playAdCallback = callback;

    /// <summary>Lets a watched video take its seconds off the item's time, and shows that at the item's countdown.</summary>
    /// <param name="runDown">Animates the countdown running down by these seconds.</param>
    /// <param name="restart">Starts the countdown again after the animation.</param>
    /// <param name="token">Cancelled when the countdown's owner is gone.</param>
    public void ShortenByVideo(Action<int> runDown, Action restart, CancellationToken token) =>
        SetPlayAdCallback(async seconds =>
        {
            runDown(seconds);
            GetModule<GoodsModule>().CutTime(_entity, seconds);
            await Wait.Milliseconds(RunDownTime, token);
            restart();
        });

    public void UpdateView()
    {
        RefreshLayout();
        StartTimer();
    }

    /// <summary>The seconds left; 0, with an error in the log, for a kind of item that has no timed work.</summary>
    public long GetCountDownTime()
    {
        if (IsShowStopButton() || _entity.GoodsType is GoodsTypeDef.Castle or GoodsTypeDef.FruitTrees or GoodsTypeDef.MineralResBuilding)
            return _entity.GetLeftTime();
        Logger.Error(LogTagDef.View, "Not Deal Goods Type,Type ={0}", (int)_entity.GoodsType);
        return 0;
    }

    public int GetNeedDiamond() => GoodsUtils.ExchangeTimeToDiamond(GetCountDownTime());

    public bool IsShowStopButton() => _entity.GoodsType is GoodsTypeDef.GrayBuilding or GoodsTypeDef.ResourcesTree;

    public bool IsShowFreeButton() => _entity.IsNearlyDone();

    [ComponentEvent("SafeArea/ImageBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => ClosePanel();

    [ComponentEvent("SafeArea/ImageBG/ButtonContent/ButtonComplete", ViewEventType.ButtonClick)]
    public Task OnBtnCompleteClick() => Choose(ExecutePayComplete);

    /// <summary>Closes the dialog at once, without its close animation.</summary>
    [ComponentEvent("SafeArea/ImageBG/ButtonContent/ButtonFreeComplete", ViewEventType.ButtonClick)]
    public Task OnBtnFreeCompleteClick() =>
        Choose(() =>
        {
            _completeCallBack?.Invoke().Forget();
            Recycle();
            return Task.FromResult(true);
        });

    [ComponentEvent("SafeArea/ImageBG/ButtonContent/ButtonStop", ViewEventType.ButtonClick)]
    public Task OnBtnStopClick() =>
        Choose(() =>
        {
            if (IsShowStopButton())
                _stopCallBack?.Invoke().Forget();
            return Task.FromResult(true);
        });

    [ComponentEvent("SafeArea/ImageBG/ButtonContent/ButtonAdvance", ViewEventType.ButtonClick)]
    public Task OnBtnAdClick() => Choose(() => Video.Watch(seconds => CloseAndShorten(seconds).Forget(), GetDestroyCancellationToken()));

    [Event(EventIdDef.ClosePanel)]
    public Task OnClosePanel(IEvent e) => OnBtnCloseClick();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        _entity = (GoodsEntity)context!;
        ImageGoods.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(_entity.GoodsId));
        TextName.Value = GoodsUtils.GetGoodsName(_entity.GoodsId);
        Countdown.SetTickListener(OnTick);
        return await Refresh();
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateView();
        return base.OnRefresh(context);
    }

    /// <summary>Charges the price by the clock rather than by the last tick, and finishes the work. False when the player cannot pay.</summary>
    private async Task<bool> ExecutePayComplete()
    {
        var price = TimePrice.OfDiamonds(GetNeedDiamond());
        if (!Price.Covers(price) || !await price.PayOrOfferMore(GetDestroyCancellationToken()))
            return false;
        _completeCallBack?.Invoke().Forget();
        return true;
    }

    /// <summary>An open dialog would hide how the countdown runs down.</summary>
    private async Task CloseAndShorten(int seconds)
    {
        GameEvents.Dispatch(EventIdDef.PlayAdFinish);
        try
        {
            await ClosePanel();
        }
        finally
        {
            _playAdCallback?.Invoke(seconds).Forget();
        }
    }

    private void RefreshLayout()
    {
        ButtonStop.Active = IsShowStopButton();
        ShowVideo(Video.IsAvailable(_entity.GetLeftTime()));
    }

    private void StartTimer() => Countdown.InitTimeCountdown(ServerClock.Now + GetCountDownTime(), TimeCountdownFinish);

    private void TimeCountdownFinish() => ClosePanel().Forget();

    private void OnTick(long left)
    {
        Video.Update(left);
        if (left < _rewardedHideSecond || Video.Seconds < 1)
            ShowVideo(false);
        ButtonFreeComplete.Active = IsShowFreeButton();
        ButtonComplete.Active = !ButtonFreeComplete.Active;
        Price.Show(TimePrice.Of(left));
    }

    private void ShowVideo(bool isShown)
    {
        ButtonAdvance.Active = AdTipObj.Active = isShown;
        ButtonContent.Gap = isShown && ButtonStop.Active ? NarrowGap : WideGap;
    }
}
