using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Modules;

// Each unfinished lesson has two triggers: one for its start condition, and one that runs it from the queue of windows.
public sealed partial class GuideModule
{
    private readonly Dictionary<int, IUniversalTrigger> _uts = [],
        _utsAsync = [];

    private static UniversalTriggerModule Triggers => GetModule<UniversalTriggerModule>();

    private void RegisterGuideTrigger()
    {
        RemoveAsyncGuideTrigger();
        foreach (var group in GuideUtils.GetAllGroup().Where(group => !GuideGroupIsComplete(group.GroupId)))
            CreateGuideTrigger(group);
    }

    private void CreateGuideTrigger(GuideConf_GuideGroup_Record group)
    {
        Action<int, int>? createStartTrigger = (GuideTriggerDef)group.TriggerType switch
        {
            GuideTriggerDef.None => null,
            GuideTriggerDef.GetNewMainTask => CreateGetNewTaskTrigger,
            GuideTriggerDef.CompleteGuideGroup => CreateCompleteGuideTrigger,
            GuideTriggerDef.UnLockArea => CreateUnlockAreaTrigger,
            GuideTriggerDef.AfterEnterScene => CreateEnterSceneTrigger,
            GuideTriggerDef.PlaceOrder => CreatePlaceOrderTrigger,
            _ => throw new ArgumentOutOfRangeException(nameof(group), group.TriggerType, "Unknown TriggerType"),
        };
        if (createStartTrigger != null)
        {
            if (TableNumber.Truncated(group.TriggerParam) is not { } awaitedId)
            {
                Logger.Error(LogTagDef.View, "触发参数配置错误: {0}, groupId: {1}", group.TriggerParam, group.GroupId);
                return;
            }
            createStartTrigger(group.GroupId, awaitedId);
        }
        CreateRunGroupTrigger(group.GroupId);
    }

    private void CreateGetNewTaskTrigger(int groupId, int taskId) =>
        AddStartTrigger(groupId, TriggerTypeDef.GetMainTask, new UTAGetMainTask(taskId));

    private void CreateCompleteGuideTrigger(int groupId, int guideGroupId) =>
        AddStartTrigger(groupId, TriggerTypeDef.CompleteGuideGroup, new UTACompleteGuideGroup(guideGroupId));

    private void CreateUnlockAreaTrigger(int groupId, int areaId) =>
        AddStartTrigger(groupId, TriggerTypeDef.ActiveSpecifiedArea, new UTAActiveSpecifiedArea(areaId));

    private void CreateEnterSceneTrigger(int groupId, int sceneId) =>
        AddStartTrigger(groupId, TriggerTypeDef.AfterEnterScene, new UTAAfterEnterScene(sceneId));

    /// <summary>
    /// The lesson needs no particular board, so a new order leaves the player free until the lesson's turn among the windows has come.
    /// </summary>
    private void CreatePlaceOrderTrigger(int groupId, int _) =>
        AddStartTrigger(
            groupId,
            TriggerTypeDef.PlaceOrder,
            UniversalTriggerArgs.Empty,
            new UTHNonOverlayableFunctorAsync(
                (_, _) => TryBegin(groupId) ? RunGroup(groupId) : Task.CompletedTask,
                TriggerPriorityDef.Guide
            )
        );

    private void AddStartTrigger(int groupId, TriggerTypeDef type, UniversalTriggerArgs args, UniversalTriggerHandler? handler = null)
    {
        if (!_uts.ContainsKey(groupId))
            _uts[groupId] = Triggers.AddTrigger(type, args, handler ?? new UTHFunctor(_ => InstantlySaveGroup(groupId)));
    }

    private void CreateRunGroupTrigger(int groupId) =>
        _utsAsync[groupId] = Triggers.AddTrigger(
            TriggerTypeDef.RunGuideGroup,
            new UTARunGuide(groupId),
            new UTHNonOverlayableFunctorAsync((_, _) => RunGroup(groupId), TriggerPriorityDef.Guide)
        );

    private void RemoveGuideTrigger() => RemoveAll(_uts);

    private void RemoveAsyncGuideTrigger() => RemoveAll(_utsAsync);

    private static void RemoveAll(Dictionary<int, IUniversalTrigger> triggers)
    {
        foreach (var trigger in triggers.Values)
            Triggers.RemoveTrigger(trigger);
        triggers.Clear();
    }

    /// <summary>
    /// Starts the lessons marked <c>PassGuideIsTrigger</c> whose area is already open or whose order already waits. One that was begun but
    /// has lost its order begins again with the next.
    /// </summary>
    private void CheckPassGuideCondition()
    {
        _doingGuideList.RemoveAll(id => GuideIsBelongScene(id) && !GuideGroupIsComplete(id) && LacksOrder(id));
        foreach (var group in GuideUtils.GetAllGroup())
            if (
                group.PassGuideIsTrigger != 0
                && !GuideGroupIsComplete(group.GroupId)
                && group.SceneId == CurrentSceneId
                && CheckConditions(group)
            )
                AddGuideGroupIdToDoingGuideList(group.GroupId);
    }

    private static bool CheckConditions(GuideConf_GuideGroup_Record group) =>
        (GuideTriggerDef)group.TriggerType switch
        {
            GuideTriggerDef.UnLockArea => GetModule<AreaModule>().GetArea(TableNumber.Whole(group.TriggerParam) ?? 0)
                is { State: AreaState.Activated },
            GuideTriggerDef.PlaceOrder => GetModule<OrderModule>().HasNewOrder(),
            _ => false,
        };

    /// <summary>True for a lesson about an order that has been cooked meanwhile, or that is gone with its islander.</summary>
    private static bool LacksOrder(int groupId) =>
        GuideUtils.GetGuideGroup(groupId) is { TriggerType: (int)GuideTriggerDef.PlaceOrder } group && !CheckConditions(group);
}
