/*
 * Carries what a trigger has read from an event to the handler that runs for it. A kind's
 * OnHandleEvent builds the record, or returns null when the event does not pass, and the trigger
 * keeps it. The fired copy holds its own reference, so a later event on the registered trigger
 * does not change what a queued handler reads. Handlers fetch it with GetResult<T>, which gives
 * null when asked for another record type.
 */
using System.Text;

namespace Hotfix.Game.Modules;

/// <summary>The data of the event that made a trigger fire.</summary>
public abstract record UniversalTriggerResult
{
    /// <summary>
    /// Sealed so that derived records inherit it instead of generating their own, which keeps
    /// Describe the one place to change the text.
    /// </summary>
    public sealed override string ToString() => Describe();

    /// <summary>"GoodsId: 5, Count: 2", for the log.</summary>
    protected virtual string Describe()
    {
        // The flag from PrintMembers is not needed here, as a record without properties just gives
        // an empty text. UTRCompleteBuildGoods(3, 4) is first written as "FromGoodsId = 3,
        // ToGoodsId = 4" and ends as "FromGoodsId: 3, ToGoodsId: 4".
        var members = new StringBuilder();
        PrintMembers(members);
        return members.Replace(" = ", ": ").ToString();
    }
}

public sealed record UTRSceneLevelUp(int OldLevel, int Level) : UniversalTriggerResult
{
    /// <summary>
    /// Leaves OldLevel out of the log; handlers can still read it.
    /// </summary>
    protected override string Describe() => $"Level: {Level}";
}

public sealed record UTRGetNewGoods(int GoodsId) : UniversalTriggerResult;

public sealed record UTRAddResource(ResourceType ResourceType, int DeltaValue) : UniversalTriggerResult;

public sealed record UTRConsumeResource(ResourceType ResourceType, int DeltaValue) : UniversalTriggerResult;

public sealed record UTRResourceLessThan(ResourceType ResourceType, int Current) : UniversalTriggerResult;

public sealed record UTRUnlockSpecifiedArea(int AreaId) : UniversalTriggerResult;

public sealed record UTRUnlockAnyArea(int AreaId) : UniversalTriggerResult;

/// <summary>
/// Holds the same data as UTRActiveAnyArea but is a separate type, so a handler has to ask for the
/// record that belongs to its trigger's kind.
/// </summary>
public sealed record UTRActiveSpecifiedArea(int AreaId) : UniversalTriggerResult;

public sealed record UTRActiveAnyArea(int AreaId) : UniversalTriggerResult;

public sealed record UTRMoveAndActiveArea(int AreaId) : UniversalTriggerResult;

public sealed record UTRClickUnactivatedArea(int AreaId) : UniversalTriggerResult;

public sealed record UTRMergeGoods(int GoodsId, int Count) : UniversalTriggerResult;

public sealed record UTRMerge5Goods(int GoodsId, int Count) : UniversalTriggerResult;

public sealed record UTRPlaceOrder(int OrderId) : UniversalTriggerResult;

public sealed record UTRCompleteAnyOrders(int OrderId) : UniversalTriggerResult;

public sealed record UTRPurchaseItems(int GiftId) : UniversalTriggerResult;

public sealed record UTROpenBox(int GoodsId) : UniversalTriggerResult;

public sealed record UTRHarvestGoods(int GoodsId) : UniversalTriggerResult;

public sealed record UTRUseCastle(int GoodsId) : UniversalTriggerResult;

public sealed record UTRUseWorker(int WorkerId) : UniversalTriggerResult;

public sealed record UTRFellingResourceTree(int GoodsId) : UniversalTriggerResult;

public sealed record UTRFinishResourceTree(int GoodsId) : UniversalTriggerResult;

public sealed record UTRActivityLevelUp(int ActId, int Level) : UniversalTriggerResult
{
    protected override string Describe() => $"ActID: {ActId} Level: {Level}";
}

public sealed record UTRHeroAttributePropertyLevelUp(int PropertyOldLevel, int PropertyLevel) : UniversalTriggerResult
{
    /// <summary>
    /// The first colon and the comma are full-width characters, which a text search of the log has
    /// to match.
    /// </summary>
    protected override string Describe() => $"PropertyOldLevel：{PropertyOldLevel}，PropertyLevel: {PropertyLevel}";
}

public sealed record UTROpenActivity(int ActId, ActivityType ActType) : UniversalTriggerResult
{
    /// <summary>
    /// The log shows the id alone, though ActType is there for handlers.
    /// </summary>
    protected override string Describe() => $"ActID: {ActId}";
}

/// <summary>
/// Record equality compares the list through its own Equals, so for ordinary lists two results with
/// the same ids are equal only if they share one list.
/// </summary>
public sealed record UTRGetMainTask(IReadOnlyList<int> TaskIds) : UniversalTriggerResult
{
    /// <summary>
    /// Joins the ids, because an ordinary list would print as its type name; ids 3 and 7 give
    /// "TaskId: 3, 7".
    /// </summary>
    protected override string Describe() => $"TaskId: {string.Join(", ", TaskIds)}";
}

public sealed record UTRFinishMainTask(int TaskId) : UniversalTriggerResult
{
    protected override string Describe() => $"TaskId {TaskId}";
}

public sealed record UTRCollectMaterials(int GoodsId) : UniversalTriggerResult;

public sealed record UTRCollectResources(int GoodsId, ResourceType ResourceType, int Count) : UniversalTriggerResult;

public sealed record UTRCompleteBuildGoods(int FromGoodsId, int ToGoodsId) : UniversalTriggerResult;

public sealed record UTRAddGoods(int GoodsId) : UniversalTriggerResult;

public sealed record UTRGoodsDigOnce(int GoodsId) : UniversalTriggerResult;

public sealed record UTRCompleteGuideGroup(int CompleteGuideGroupId) : UniversalTriggerResult;

public sealed record UTRRunGuideGroup(int RunGuideGroupId) : UniversalTriggerResult;

public sealed record UTRPlayAddGoodsAnimation(ulong EntityId) : UniversalTriggerResult;

public sealed record UTRPopUpPraise(int PraiseId) : UniversalTriggerResult;

public sealed record UTRAfterEnterScene(int SceneId) : UniversalTriggerResult;

public sealed record UTRActivityOver(int ActId, ActivityType ActType) : UniversalTriggerResult
{
    protected override string Describe() => $"ActId is {ActId}, ActType is {ActType}";
}

public sealed record UTRPurchase(int PayId, int GiftId, string OrderNumber, string SdkOrderNumber, string ProductId)
    : UniversalTriggerResult
{
    /// <summary>
    /// GiftId does not appear in the log line, so read it from the record when tracing a purchase.
    /// </summary>
    protected override string Describe() =>
        $"PayId:{PayId} OrderNumber:{OrderNumber} SdkOrderNumber:{SdkOrderNumber} ProductId:{ProductId}";
}
