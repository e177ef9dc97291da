/*
 * Holds the values that a trigger compares with incoming events. A trigger kind names one of these
 * record types as its first constructor parameter, and AddTrigger throws when the args it gets do
 * not fit that type. The text from Describe reaches the log through the trigger's Dump. Most are
 * plain data; UTAOpenActivity also decides for itself, in Matches, whether a festival is wanted.
 */
using System.Text;

namespace Hotfix.Game.Modules;

/// <summary>The arguments that narrow down a trigger's events. Unless a comment says otherwise, 0 matches any value.</summary>
public record UniversalTriggerArgs
{
    /// <summary>
    /// Fits kinds that take the base type, such as UTActiveAnyArea; kinds with their own record
    /// type refuse it.
    /// </summary>
    public static readonly UniversalTriggerArgs Empty = new();

    /// <summary>
    /// Sealed, because each derived record would otherwise get a generated ToString that bypasses
    /// Describe.
    /// </summary>
    public sealed override string ToString() => Describe();

    /// <summary>"{ GoodsId: 5 }", for the log.</summary>
    protected virtual string Describe()
    {
        // PrintMembers is generated and virtual, so this call reaches the derived record's
        // properties. It returns false when there are none, as for Empty, which then prints "{}".
        var members = new StringBuilder();
        return PrintMembers(members) ? $"{{ {members.Replace(" = ", ": ")} }}" : "{}";
    }
}

public sealed record UTASceneLevelUp(int SceneId, int Level) : UniversalTriggerArgs;

public sealed record UTAGetNewGoods(int GoodsId) : UniversalTriggerArgs;

public sealed record UTAMergeGoods(int GoodsId) : UniversalTriggerArgs;

public sealed record UTAMerge5Goods(int GoodsId) : UniversalTriggerArgs;

public sealed record UTAOpenBox(int GoodsId) : UniversalTriggerArgs;

public sealed record UTAHarvestGoods(int GoodsId) : UniversalTriggerArgs;

public sealed record UTAUseCastle(int GoodsId) : UniversalTriggerArgs;

public sealed record UTAFellingResourceTree(int GoodsId) : UniversalTriggerArgs;

public sealed record UTAFinishResourceTree(int GoodsId) : UniversalTriggerArgs;

public sealed record UTACollectMaterials(int GoodsId) : UniversalTriggerArgs;

public sealed record UTACompleteBuildGoods(int GoodsId) : UniversalTriggerArgs;

public sealed record UTAGoodsDigOnce(int GoodsId) : UniversalTriggerArgs;

public sealed record UTAAddGoods(int GoodId) : UniversalTriggerArgs
{
    /// <summary>
    /// Prints GoodId under the name GoodsId, so the log line reads like those of the other goods
    /// records.
    /// </summary>
    protected override string Describe() => $"{{ GoodsId: {GoodId} }}";
}

public sealed record UTACollectResources(ResourceType ResourceType) : UniversalTriggerArgs;

public sealed record UTAPurchaseItems(int GiftId) : UniversalTriggerArgs;

public sealed record UTAUseWorker(int WorkerId) : UniversalTriggerArgs
{
    protected override string Describe() => $"WorkerId: {WorkerId}";
}

public sealed record UTAHeroAttributePropertyLevelUp(int HeroPropertyType, int PropertyLevel) : UniversalTriggerArgs
{
    protected override string Describe() => $"{{HeroPropertyType:{HeroPropertyType}, Level: {PropertyLevel} }}";
}

public sealed record UTAGetMainTask(int TaskId) : UniversalTriggerArgs;

public sealed record UTACompleteGuideGroup(int CompleteGuideGroupId) : UniversalTriggerArgs
{
    protected override string Describe() => $"{{ CompleteGuideGroupId: {CompleteGuideGroupId}}}";
}

public sealed record UTARunGuide(int GuideGroupId) : UniversalTriggerArgs
{
    protected override string Describe() => $"{{ GuideGroupId: {GuideGroupId}}}";
}

public sealed record UTAPlayAddGoodsAnimation(ulong EntityId) : UniversalTriggerArgs
{
    protected override string Describe() => $"{{ entityId: {EntityId} }}";
}

public sealed record UTAAfterEnterScene(int SceneId) : UniversalTriggerArgs;

// The following arguments must match exactly; 0 is no wildcard.
public sealed record UTAAddResource(ResourceType ResourceType) : UniversalTriggerArgs;

public sealed record UTAConsumeResource(ResourceType ResourceType) : UniversalTriggerArgs;

public sealed record UTAResourceLessThan(ResourceType ResourceType, int Threshold) : UniversalTriggerArgs;

public sealed record UTAUnlockSpecifiedArea(int AreaId) : UniversalTriggerArgs;

/// <summary>
/// UTActiveSpecifiedArea compares this id directly, without IsWanted.
/// </summary>
public sealed record UTAActiveSpecifiedArea(int AreaId) : UniversalTriggerArgs;

public sealed record UTAActivityOver(int ActId) : UniversalTriggerArgs
{
    protected override string Describe() => $"ActId is {ActId}";
}

/// <summary>Selects festivals by id or by type; without arguments, any festival.</summary>
public sealed record UTAOpenActivity : UniversalTriggerArgs
{
    /// <summary>
    /// Matches tests for this value first, so passing -1 as the id selects any festival too.
    /// </summary>
    private const int AnyActivity = -1;

    public UTAOpenActivity() => ActId = AnyActivity;

    public UTAOpenActivity(int actId) => (ActId, IsActId) = (actId, true);

    /// <summary>
    /// ActId stays 0 here, but is not compared because IsActId is false.
    /// </summary>
    public UTAOpenActivity(ActivityType actType) => ActType = actType;

    /// <summary>Takes the type as a number from a table. An unknown number matches nothing, unless the type is ignored.</summary>
    public UTAOpenActivity(int actType, bool ignoreActType)
    {
        IsIgnoreActType = ignoreActType;
        // The cast accepts any number, so IsDefined has to find the unknown ones.
        IsErrorActType = !ignoreActType && !Enum.IsDefined((ActivityType)actType);
        // Otherwise ActType keeps its default, which could equal a real type; the two flags keep
        // Matches from comparing it.
        if (!IsIgnoreActType && !IsErrorActType)
            ActType = (ActivityType)actType;
    }

    public int ActId { get; }
    public ActivityType ActType { get; }
    public bool IsErrorActType { get; }
    public bool IsIgnoreActType { get; }
    public bool IsActId { get; }

    /// <summary>
    /// An id, when given, decides alone: with id 7, festival 7 matches whatever its type and
    /// festival 8 does not. Without an id, an ignored type matches everything and an unknown one
    /// nothing.
    /// </summary>
    public bool Matches(int actId, ActivityType actType) =>
        ActId == AnyActivity || (IsActId ? ActId == actId : IsIgnoreActType || !IsErrorActType && ActType == actType);

    protected override string Describe() => "{}";
}
