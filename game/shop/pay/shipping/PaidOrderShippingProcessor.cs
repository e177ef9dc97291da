using System.Diagnostics.CodeAnalysis;
using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>Grants what was bought in one kind of shop.</summary>
public abstract class PaidOrderShippingProcessor : BaseObject<CancellationToken>
{
    /// <summary>Milliseconds until the counter shows the diamonds that come with an offer.</summary>
    private const int BonusDelay = 300;

    private CancellationToken _destroyToken;

    public abstract EmShopType GetShopType();

    /// <summary>False when the gift is unknown; then nothing was granted.</summary>
    public bool Process(int giftId, ShippingExtraData extraData, [NotNullWhen(true)] out PARPayOrderBase? actionRecord) =>
        (actionRecord = OnProcess(giftId, extraData)) != null;

    public CancellationToken GetDestroyToken() => _destroyToken;

    /// <summary>The record of what was granted; null when nothing was.</summary>
    protected abstract PARPayOrderBase? OnProcess(int giftId, ShippingExtraData extraData);

    protected override void OnCreate(CancellationToken destroyToken) => _destroyToken = destroyToken;

    protected override void OnDestroy() { }

    protected static T GetModule<T>()
        where T : ModuleBase => HotfixApp.GetModule<T>();

    protected static T? FindOffer<T>(int giftId)
        where T : class => GameTables.Reader.GetRecord<T>("GiftId", giftId);

    protected static void GrantBonus(int diamonds) =>
        GetModule<PlayerModule>().AddPlayerResources(ResourceType.Diamond, diamonds, BonusDelay, sendEvent: true);

    protected static PARPayResourcesRewardReceived? Grant(string? reward, ShippingExtraData extraData) =>
        reward == null
            ? null
            : BuildActionRecordFromRewardsData(
                extraData.ShipToUI ? RewardUtils.AddRewardsV2(reward, extraData.Position) : RewardUtils.AddRewardsV1(reward)
            );

    /// <summary>Accepts every kind of reward, because an exception after the grant would make the order ship a second time.</summary>
    private static PARPayResourcesRewardReceived BuildActionRecordFromRewardsData(List<RewardReceivedData> rewards)
    {
        var record = new PARPayResourcesRewardReceived();
        foreach (var reward in rewards)
            if (RewardUtils.GetResourceTypeByRewardType(reward.RewardType) is not ResourceType.None and var type)
                (record.ResourceAdded[type], record.ResourceTotal[type]) = (reward.ResourceDeltaValue, Purse.Count(type));
            else if (GetModule<BubbleModule>().GetBubbleData(reward.BubbleId) is { } bubble)
                record.Bubble = BubbleModule.GetBubbleData(bubble);
        return record;
    }
}
