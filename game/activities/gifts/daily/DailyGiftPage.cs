using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Activities;

/// <summary>The page of one daily pack. Open it with its <see cref="DailyGiftInfo"/>.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "GiftPage1.prefab")]
public sealed class DailyGiftPage : GiftPage
{
    private readonly DailyGiftModule _dailyGiftModule = GetModule<DailyGiftModule>();
    private DailyGiftInfo _item = null!;

    protected override List<Reward> Rewards => _item.RewardList;
    protected override long LeftTime => _dailyGiftModule.GetDisappearTime() - ServerClock.Now;
    protected override bool IsBeingPurchased => _dailyGiftModule.GiftIdBeingPurchased == _item.GiftId;
    protected override BubbleFromPart From => BubbleFromPart.DailyGift;

    [ComponentEvent("PurchaseBtn", ViewEventType.ButtonClick)]
    public async Task OnBtnPurchaseClick()
    {
        bool isBought = await _dailyGiftModule.Purchase(_item.GiftId, BubblePos.Position);
        if (Object == null)
            return;
        if (isBought || !_item.AvailableForPurchase())
            PurchaseDisable();
        if (isBought)
            PurchaseSuccess();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _item = (DailyGiftInfo)context!;
        var row = _item.Config;
        ShowOffer(row.Name, row.Description, row.Tag, row.PayId, row.Price);
        if (_item.AvailableForPurchase())
            PurchaseEnable();
        else
            PurchaseDisable();
        return base.OnOpen(context);
    }

    protected override void CloseWindow() => GameEvents.Dispatch(EventIdDef.DailyGiftClose);
}
