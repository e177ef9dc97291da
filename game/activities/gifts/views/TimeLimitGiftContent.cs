using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>The button of a gift pack on the home screen. The pack ends when this countdown does.</summary>
public sealed class TimeLimitGiftContent : UIItem
{
    [Component("TimeBg/TimeText")]
    public UIText TimeText = null!;

    private readonly TimeLimitGiftModule _giftModule = GetModule<TimeLimitGiftModule>();
    private TimeLimitGiftObj _curGift = null!;
    private GameTimer? _timer;

    public void SaveGiftInfo(TimeLimitGiftObj gift) => _curGift = gift;

    /// <summary>Restarts the countdown.</summary>
    public void InitSet()
    {
        RemoveTimer();
        _timer = AttachTimer(1, SetTime, isLooped: true);
        SetTime();
    }

    public void RemoveTimer() => _timer?.Cancel();

    public void SetAsLastSibling() => Transform.SiblingIndex = Transform.Parent!.ChildCount - 1;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task ClickButton()
    {
        AnimationUtils.ResetAndPlay(Transform);
        return CreateTopView<GiftsWindow>(GetDestroyCancellationToken(), _curGift);
    }

    /// <summary>Removes the button of a bought pack. A festival's pack stays open after its purchase, so its button stays.</summary>
    [Event(EventIdDef.GiftPurchaseSuccess)]
    public void PurchaseSuccess(IEvent e)
    {
        if (_curGift.State == GiftState.Over)
            Recycle();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        SaveGiftInfo((TimeLimitGiftObj)context!);
        InitSet();
        return base.OnOpen(context);
    }

    private void SetTime()
    {
        if (_curGift.LeftTime is >= 1 and var left)
        {
            TimeText.Value = TimeFormatUtils.TimeStampFormatCommon(left);
            return;
        }
        _giftModule.GiftOver(_curGift.GiftId);
        _giftModule.RemoveGift(_curGift.GiftId);
        Recycle();
    }
}
