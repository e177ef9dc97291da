using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// The countdown over a building in progress, with the video mark and the buttons to finish now. It completes the building when the time is
/// up. Open it with the building site.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/CountdownPopup.prefab")]
public sealed class BuildCountdownPopup : ItemPopup
{
    /// <summary>How far the buttons are raised over a site of four cells, which is taller.</summary>
    public const float LargeSiteRise = 210;

    /// <summary>Seconds for which a price is offered.</summary>
    private const int PayOfferTime = 3;

    [GameObject("PanelBG/ButtonFree")]
    public SceneObject ButtonFree = null!;

    [GameObject("PanelBG/ButtonPay")]
    public SceneObject ButtonPay = null!;

    [Component("PanelBG/ButtonPay/TextPay")]
    public UIText TextPay = null!;

    [Component("PanelBG/ButtonPay/Image")]
    public UIImage ImageIcon = null!;

    [SubView("PanelBG/ImageAdvertising")]
    public AdvertisingMark Advertising = null!;

    [SubView("PanelBG/ImageCountdown")]
    public TimeCountdownItem Countdown = null!;

    private readonly GoodsModule _goodsModule = GetModule<GoodsModule>();
    private readonly int _free = FunctionUtils.GetIntValue(FunctionIdDef.BuildFreelyTime);
    private readonly bool _offersVideos = FunctionUtils.GetIntValue(FunctionIdDef.BuildAdOpen) != 0;

    /// <summary>The pay button is hidden once fewer seconds than this are left.</summary>
    private long _payOfferEnd = long.MaxValue;

    /// <summary>True during the time-reduce animation, in which taps are ignored.</summary>
    private bool _craftsmenIsWorking;

    private PriceTag Price => field ??= new(TextPay, ImageIcon, LoadAsset<Sprite>);

    /// <summary>Animates the countdown running down after a craftsman or a video. Call it before the entity's time is changed.</summary>
    public void PlayTimeReduceAnimation(int reduceTime)
    {
        _craftsmenIsWorking = true;
        Countdown.PlayTimeReduce(Entity.GetLeftTime(), reduceTime, UpdateFreeButton);
    }

    /// <summary>Restarts the countdown. Call it after the entity's time has been changed.</summary>
    public void CraftsmenWorkComplete()
    {
        _craftsmenIsWorking = false;
        Countdown.InitTimeCountdown(Entity.GetEndTime(), BuildComplete);
    }

    /// <summary>Shows the pay button for a few seconds, for a player who needs this site's worker.</summary>
    public void RefreshPaymentStatus()
    {
        _payOfferEnd = Entity.GetLeftTime() - PayOfferTime;
        OnTick(Entity.GetLeftTime());
    }

    [ComponentEvent("PanelBG/ButtonFree", ViewEventType.ButtonClick)]
    public void OnFreeClick()
    {
        if (!_craftsmenIsWorking)
            BuildComplete();
    }

    [ComponentEvent("PanelBG/ButtonPay", ViewEventType.ButtonClick)]
    public async Task OnBtnPayClick()
    {
        var price = TimePrice.Of(Entity.GetLeftTime());
        if (
            !_craftsmenIsWorking
            && !Entity.IsNearlyDone()
            && Price.Covers(price)
            && await price.PayOrOfferMore(GetDestroyCancellationToken())
        )
            BuildComplete();
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        if (Entity.GetIntProperty(GoodsPropertyType.Size) > 1)
            foreach (var sign in new[] { ButtonFree, ButtonPay, Advertising.Object })
                sign.Transform.LocalPosition += new Vector3(0, LargeSiteRise, 0);
        Countdown.SetTickListener(OnTick);
        return ResetCountdown();
    }

    protected override async Task<bool> OnRefresh(object? context = null) => ResetCountdown() && await base.OnRefresh(context);

    /// <summary>Returns false when the time is already up; the caller or the next tap then completes the building.</summary>
    private bool ResetCountdown()
    {
        _payOfferEnd = long.MaxValue;
        if (Entity.GetLeftTime() < 1)
        {
            Logger.Warning(
                LogTagDef.View,
                "CountdownPopup expired now:{0} start:{1} buildTime:{2}",
                ServerClock.Now,
                Entity.GetLongProperty(GoodsPropertyType.StartWorkerTime),
                Entity.GetIntProperty(GoodsPropertyType.WorkTime)
            );
            return false;
        }
        if (!_craftsmenIsWorking) // CraftsmenWorkComplete restarts it
            Countdown.InitTimeCountdown(Entity.GetEndTime(), BuildComplete);
        return true;
    }

    private void OnTick(long left)
    {
        UpdateFreeButton(left);
        UpdatePayButton(left);
        if (_offersVideos)
            Advertising.UpdateView(ButtonPay.Active ? 0 : left); // one offer at a time
    }

    private void UpdateFreeButton(long left) => ButtonFree.SetShown(left <= _free);

    private void UpdatePayButton(long left)
    {
        bool isOffered = left > _free && left >= _payOfferEnd;
        ButtonPay.SetShown(isOffered);
        if (isOffered)
            ResetPayState(left);
    }

    private void ResetPayState(long left) => Price.Show(TimePrice.Of(left));

    private void BuildComplete()
    {
        if (_goodsModule.CheckBuildComplete(Entity))
            _goodsModule.BuildComplete(Entity);
        FadeOut();
    }
}
