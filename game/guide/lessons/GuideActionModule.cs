using GameEngine;
using Hotfix.Game.Scenes.Board;
using XlsxConvert.Auto.GuideConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// Lays a gift beside another item when the player gets certain main tasks. If that item is gone or the board is full, the gift comes in a
/// bubble.
/// </summary>
public sealed class GuideActionModule : ModuleBase
{
    // Milliseconds until the dropped item's view appears, and until the next queued window may open.
    private const int LandingDelay = 500,
        AnimationTime = 1000;

    private readonly Dictionary<int, IUniversalTrigger> _uts = [];

    private static UniversalTriggerModule Triggers => GetModule<UniversalTriggerModule>();

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        if (e.TryGetContext(out int sceneId) && sceneId == SceneDef.MainSceneId)
            RegisterActionTrigger();
    }

    private void RegisterActionTrigger() => GuideUtils.GetGuideActionRecords().ForEach(CreateGuideActionTrigger);

    private void CreateGuideActionTrigger(GuideConf_GuideOther_Record action)
    {
        if (action.Condition.Split('_') is not [var kindText, var taskText])
        {
            Logger.Error(LogTagDef.Config, "GuideAction Config Error,Action Id :{0}", action.Id);
            return;
        }
        if (TableNumber.Whole(kindText) is not { } kind || TableNumber.Whole(taskText) is not { } taskId)
            return;
        ArgumentOutOfRangeException.ThrowIfNotEqual(kind, (int)ActionCondition.GetMainTask);
        CreateGetNewTaskTrigger(action.Id, taskId);
    }

    private void CreateGetNewTaskTrigger(int actionId, int taskId)
    {
        if (_uts.ContainsKey(actionId))
            return;
        if (_uts.Count == 0)
            Triggers.AddTrigger(TriggerTypeDef.PlayAddGoodsAnimation, new UTAPlayAddGoodsAnimation(0), PlayAddGoodsAnimation);
        _uts[actionId] = Triggers.AddTrigger(
            TriggerTypeDef.GetMainTask,
            new UTAGetMainTask(taskId),
            _ => GuideActionAddNewGoods(actionId).Forget()
        );
    }

    private async Task GuideActionAddNewGoods(int actionId)
    {
        var goods = GetModule<GoodsModule>();
        if (
            GuideUtils.GetGuideActionRecord(actionId) is not { DropGoodsId: > 0 } action
            || TableNumber.Truncated(action.CommonParam) is not { } goodsId
        )
            return;
        if (
            goods.FilterGoodsEntityByGoodsId(action.DropGoodsId) is { } neighbour
            && goods.FindNearBySpace(neighbour.TileCenter, out var cell)
            && goods.AddSingleGoodsButNoView(goodsId, cell) is > 0 and var entityId
        )
            GameEvents.Dispatch(EventIdDef.PlayAddGoodsAnimation, entityId);
        else
            GetModule<BubbleModule>().CreateBubbleToScene([goodsId], UILevel.GetLocalPositionByScreenCenter(UILevel.Object));
        await Wait.EndOfFrame(GetDestroyToken()); // so that the upload also holds the task that brought the item
        await GetModule<PlayerSyncModule>().SyncImmediately();
    }

    private static async Task PlayAddGoodsAnimation(IUniversalTrigger trigger, CancellationToken token)
    {
        if (
            trigger.GetResult<UTRPlayAddGoodsAnimation>() is not { EntityId: var entityId }
            || HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, entityId) is not { } item
        )
            return;
        GameEvents.Dispatch(
            EventIdDef.GoodsViewAdd,
            new GoodsViewAddContext(LandingDelay, [entityId], playAppearAnim: false, droppedEffect: false, showInfoEntityId: 0)
        );
        GameEvents.Dispatch(EventIdDef.DropGoodsEffect, new DropGoodsContext(0, item.Location, [item.GoodsId], [item.Location]));
        await Wait.Milliseconds(AnimationTime, token);
    }
}
