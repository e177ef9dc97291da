namespace Hotfix.Game.Modules;

// What festivals sell: the pass, one more step, the growth fund, and gift packs.
public sealed partial class ActivityModule
{
    public const string NoDiamondsText = "ID_200096";

    /// <summary>Buys the festival pass, which opens the paid prizes.</summary>
    public void Purchase(int actId)
    {
        if (!TryBuy(ActDic[actId], ActDic[actId].PayCost))
            return;
        GameEvents.Dispatch(EventIdDef.UpdateActivityProgress, actId);
        GameEvents.Dispatch(EventIdDef.ExAwardPurchaseCompleted);
    }

    /// <summary>Buys a growth fund for diamonds. A cost of 0 means that it was paid with money.</summary>
    public void PurchaseGrowFund(int actId, int payCost)
    {
        if (payCost <= 0)
            ActDic[actId].HasPay = true;
        else if (!TryBuy(ActDic[actId], payCost))
            HotfixApp.Instance().GetUIManager().AddTextNotificationId(NoDiamondsText);
        GameEvents.Dispatch(EventIdDef.UpdateActivityProgress, actId);
    }

    /// <summary>Buys the next step for the diamonds that the step before it names.</summary>
    public void BuyLevel(int actId, int nextIndex)
    {
        var activity = ActDic[actId];
        if (!Purse.TryPay(ResourceType.Diamond, activity.AwardList[nextIndex - 1].Level))
            return;
        activity.CurProgress = activity.AwardList[nextIndex].Progress;
        GameEvents.Dispatch(EventIdDef.UpdateActivityProgress, actId);
        ReachStep(activity, nextIndex);
    }

    /// <summary>Whether an ended festival still offers the next step or, to a player who has reached them all, the pass.</summary>
    public bool IsLastOfferDue(ActivityObj activity)
    {
        int next = GetNextIndex(activity.ActivityId);
        return !activity.HasPopUp && next >= 1 && (next < activity.AwardList.Count || !activity.HasPay);
    }

    /// <summary>The pass is sold until the festival ends, and then as its last offer to a player who has reached all steps.</summary>
    public bool IsPassOnSale(ActivityObj activity) =>
        !activity.HasPay
        && (activity.IsBeforeEnd || IsLastOfferDue(activity) && GetNextIndex(activity.ActivityId) >= activity.AwardList.Count);

    /// <summary>Call it in the step in which the player answers an offer: that of an ended festival is then not made again.</summary>
    public static void EndLastOffer(ActivityObj activity) => activity.HasPopUp |= !activity.IsBeforeEnd;

    /// <summary>Pays the energy of a step of a growth fund that is bought, once. The delay is that of the counter, in milliseconds.</summary>
    public bool AddPower(int actId, int index, int delay)
    {
        if (!CheckGrowFundCouldReceive(actId, index))
            return false;
        GetGrowFundAward(actId, index);
        Purse.Add(ResourceType.Power, ActDic[actId].AwardList[index].Spirit, delay);
        GameEvents.Dispatch(EventIdDef.UpdateActivityProgress, actId);
        return true;
    }

    /// <summary>Whether a growth fund that is bought has energy to claim for a level that is reached.</summary>
    public bool HasGrowFundAward(int actId) =>
        ActDic[actId] is { ActType: ActivityType.GrowFund, HasPay: true } fund
        && fund.AwardList.Index().Any(step => step.Item.Level <= Scenes.CurrentLevel && !CheckGrowFundHasRecv(actId, step.Index));

    public bool CheckGrowFundHasBuy(int actId) => ActDic[actId].HasPay;

    public bool CheckGrowFundHasRecv(int actId, int index) => ActDic[actId].PayRecvProgresses.ContainsKey(index);

    public bool CheckGrowFundCouldReceive(int actId, int index) => CheckGrowFundHasBuy(actId) && !CheckGrowFundHasRecv(actId, index);

    /// <summary>Marks the step as claimed and returns its paid goods.</summary>
    public List<int> GetGrowFundAward(int actId, int index) => [.. ClaimPaidAward(ActDic[actId], index)];

    public void PurchaseActGift(ActivityType activityType, int giftId)
    {
        foreach (var activity in GetOpen(activityType))
            activity.RecvProgresses[giftId] = true;
    }

    public bool HasPurchaseActGift(ActivityType activityType, int giftId) =>
        GetOpen(activityType).FirstOrDefault()?.RecvProgresses.GetValueOrDefault(giftId) ?? false;

    /// <summary>The opening time of the open festival of this type, or 0 when there is none.</summary>
    public long GetActGiftStartTime(ActivityType activityType) => GetOpen(activityType).FirstOrDefault()?.OpenTime ?? 0;

    private IEnumerable<ActivityObj> GetOpen(ActivityType activityType) =>
        ActDic.Values.Where(activity => activity.ActType == activityType && activity.State == ActivityStateType.Open);

    private static bool TryBuy(ActivityObj activity, int diamonds)
    {
        if (!Purse.TryPay(ResourceType.Diamond, diamonds))
            return false;
        const int diamond = (int)ResourceType.Diamond;
        var record = new PARPurchaseVoucher { ActId = activity.ActivityId };
        (record.Resource.SubResources[diamond], record.Resource.Resources[diamond]) = (diamonds, Purse.Count(ResourceType.Diamond));
        Report(record);
        activity.HasPay = true;
        return true;
    }
}
