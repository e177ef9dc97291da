using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>One pack for sale: what it holds, its time and its price. After the purchase its rewards fly off and its window closes.</summary>
public abstract class GiftPage : UIItem
{
    public const string PriceFormat = "${0:N2}";

    /// <summary>Milliseconds in which the goods fly into their bubble.</summary>
    private const int FlyTime = 1000;

    [Component("TextTitle")]
    public UIText TextTitle = null!;

    [Component("TextInfo")]
    public UIText TextInfo = null!;

    [Component("TimeText")]
    public UIText TimeText = null!;

    [Component("Tag/TagText")]
    public UIText TagText = null!;

    [SubView("ScrollRect/Viewport/Content")]
    public UILayoutGroup<DailyGiftItem> ItemLayout = null!;

    [Component("PurchaseBtn")]
    public UIButton PurchaseBtn = null!;

    [GameObject("PurchaseBtn/GoCost")]
    public SceneObject GoCost = null!;

    [Component("PurchaseBtn/GoCost/TextCost")]
    public UIText TextCost = null!;

    [GameObject("PurchaseBtn/GoBuy")]
    public SceneObject GoBuy = null!;

    [GameObject("PurchaseBtn/GoBought")]
    public SceneObject GoBought = null!;

    [Component("BubblePos")]
    public Transform BubblePos = null!;

    /// <summary>The cells of the rewards, by their place in the list.</summary>
    private readonly Dictionary<int, DailyGiftItem> _cells = [];
    private readonly VisitBubble _bubble = new();

    /// <summary>The goods of a purchase are on their way into their bubble.</summary>
    public bool IsShipping => _bubble.Id != 0;

    protected abstract List<Reward> Rewards { get; }
    protected abstract long LeftTime { get; }
    protected abstract bool IsBeingPurchased { get; }
    protected abstract BubbleFromPart From { get; }

    public RectTransform? GetRootTransform() => Transform as RectTransform;

    /// <summary>Flies the bought goods into their bubble. Every open page receives this event, so it checks that the purchase is its own.</summary>
    [Event(EventIdDef.CreateShippingBubble)]
    public async Task OnShipBubble(IEvent e)
    {
        if (!IsBeingPurchased || !e.TryGetContext(out ulong bubbleId))
            return;
        _bubble.Id = bubbleId;
        foreach (var (i, goods) in Rewards.Index().Where(reward => reward.Item.RewardType == RewardTypeDef.Goods))
            GameEvents.Dispatch(
                EventIdDef.UIMaterialAdd,
                new UIMaterialAddEventContext(GetStart(i).Position, BubblePos.Position, goods.GoodsId, From)
            );
        await Wait.Milliseconds(FlyTime, GetDestroyCancellationToken());
        FinishShipping();
    }

    public void FinishShipping()
    {
        _bubble.Release();
        CloseWindow();
    }

    protected abstract void CloseWindow();

    protected override int GetBindingDepth() => 2;

    protected override Task<bool> OnOpen(object? context)
    {
        ItemLayout.SetItemEnabledAction((cell, i) => (_cells[i] = cell).Open(Rewards[i]));
        ItemLayout.ItemCount = Rewards.Count;
        ItemLayout.ForceRebuildItems(immediately: false);
        AttachTimer(1, SetTime, isLooped: true);
        SetTime();
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _bubble.Release();
        return base.OnClose();
    }

    /// <summary>Shows the pack's texts and price. An empty tag keeps the template's tag.</summary>
    protected void ShowOffer(string nameId, string descriptionId, string tag, int payId, int cents)
    {
        TextTitle.SetLocalizeId(nameId);
        TextInfo.SetLocalizeId(descriptionId);
        if (tag.Length > 0)
            TagText.Value = tag;
        TextCost.Value = GetModule<PayModule>().GetPriceText(payId, cents, PriceFormat);
    }

    protected void PurchaseEnable() => ShowBought(false);

    protected void PurchaseDisable() => ShowBought(true);

    /// <summary>Lets diamonds, gold and energy fly to their counters. A pack with goods closes when those have landed.</summary>
    protected void PurchaseSuccess()
    {
        foreach (var (i, reward) in Rewards.Index().Where(reward => reward.Item.RewardType != RewardTypeDef.Goods))
            RewardFlight.Start(GetStart(i), reward.GetResourceType(), reward.Count);
        if (!Rewards.Exists(reward => reward.RewardType == RewardTypeDef.Goods))
            CloseWindow();
    }

    /// <summary>Where a reward's flight begins.</summary>
    protected virtual Transform GetStart(int index) =>
        _cells.GetValueOrDefault(index) is var cell && cell != null ? cell.Transform : ItemLayout.Transform;

    private void ShowBought(bool isBought)
    {
        GoCost.Active = GoBuy.Active = PurchaseBtn.Interactable = TagText.Transform.Parent!.Object.Active = !isBought;
        GoBought.Active = isBought;
    }

    private void SetTime() => TimeText.Value = TimeFormatUtils.TimeStampFormatCommon(Math.Max(0, LeftTime));
}
