namespace Hotfix.Game.Modules;

/// <summary>
/// All trigger kinds, one row each: the event, its payload type and the test. Triggers never count progress; their handlers do.
/// </summary>
internal static class TriggerKinds
{
    public static readonly IReadOnlyDictionary<TriggerTypeDef, TriggerKind> All = new Dictionary<TriggerTypeDef, TriggerKind>
    {
        // One gain can lift an island by several levels.
        [TriggerTypeDef.SceneLevelUp] = On<(int SceneId, int Level, int OldLevel), UTASceneLevelUp>(
            EventIdDef.SceneLevelChange,
            (change, args) =>
                IsWanted(args.SceneId, change.SceneId) && (args.Level == 0 || change.OldLevel < args.Level && args.Level <= change.Level)
                    ? new UTRSceneLevelUp(change.OldLevel, change.Level)
                    : null
        ),
        [TriggerTypeDef.AfterEnterScene] = On<int, UTAAfterEnterScene>(
            EventIdDef.AfterEnterScene,
            (sceneId, args) => IsWanted(args.SceneId, sceneId) ? new UTRAfterEnterScene(sceneId) : null
        ),

        [TriggerTypeDef.AddResource] = On<ResourceAddedEventContext, UTAAddResource>(
            EventIdDef.ResourcesAddRefresh,
            (added, args) => added.ResourceType == args.ResourceType ? new UTRAddResource(added.ResourceType, added.DeltaValue) : null
        ),
        [TriggerTypeDef.ConsumeResource] = On<ResourceConsumedEventContext, UTAConsumeResource>(
            EventIdDef.ResourcesSubRefresh,
            (used, args) => used.ResourceType == args.ResourceType ? new UTRConsumeResource(used.ResourceType, used.DeltaValue) : null
        ),
        [TriggerTypeDef.ResourceLessThan] = On<ResourceConsumedEventContext, UTAResourceLessThan>(
            EventIdDef.ResourcesSubRefresh,
            (used, args) =>
                used.ResourceType == args.ResourceType && used.NewValue < args.Threshold
                    ? new UTRResourceLessThan(used.ResourceType, used.NewValue)
                    : null
        ),

        [TriggerTypeDef.UnlockSpecifiedArea] = On<Area, UTAUnlockSpecifiedArea>(
            EventIdDef.AreaUnlocked,
            (area, args) => area.Id == args.AreaId ? new UTRUnlockSpecifiedArea(area.Id) : null
        ),
        [TriggerTypeDef.UnlockAnyArea] = On<Area>(EventIdDef.AreaUnlocked, area => new UTRUnlockAnyArea(area.Id)),
        [TriggerTypeDef.ActiveSpecifiedArea] = On<Area, UTAActiveSpecifiedArea>(
            EventIdDef.AreaActivated,
            (area, args) => area.Id == args.AreaId ? new UTRActiveSpecifiedArea(area.Id) : null
        ),
        [TriggerTypeDef.ActiveAnyArea] = On<Area>(EventIdDef.AreaActivated, area => new UTRActiveAnyArea(area.Id)),
        [TriggerTypeDef.MoveAndActiveArea] = On<int>(EventIdDef.SceneRemoveFog, areaId => new UTRMoveAndActiveArea(areaId)),
        [TriggerTypeDef.ClickUnactivatedArea] = On<Area>(EventIdDef.ClickUnactivatedArea, area => new UTRClickUnactivatedArea(area.Id)),

        [TriggerTypeDef.MergeGoods] = On<GoodsMergedEventContext, UTAMergeGoods>(
            EventIdDef.GoodsMerged,
            (merge, args) =>
                GetNewGoods(merge) is [var first, ..] goods && IsWanted(args.GoodsId, first) ? new UTRMergeGoods(first, goods.Count) : null
        ),
        [TriggerTypeDef.Merge5Goods] = On<GoodsMergedEventContext, UTAMerge5Goods>(
            EventIdDef.GoodsMerged,
            (merge, args) =>
                merge.FromEntities.Count == MergeDef.BestMergeCount
                && GetNewGoods(merge) is [var first, ..] goods
                && IsWanted(args.GoodsId, first)
                    ? new UTRMerge5Goods(first, goods.Count)
                    : null
        ),
        [TriggerTypeDef.AddGoods] = On<ulong, UTAAddGoods>(
            EventIdDef.GoodsAdd,
            (entityId, args) =>
                GetGoods(entityId) is { State: GoodsState.Normal, GoodsId: var goodsId } && IsWanted(args.GoodsId, goodsId)
                    ? new UTRAddGoods(goodsId)
                    : null
        ),
        [TriggerTypeDef.GetNewGoods] = On<ulong, UTAGetNewGoods>(
            EventIdDef.HandBookUnlockNewGoods,
            (entityId, args) =>
                GetGoods(entityId) is { GoodsId: var goodsId } && IsWanted(args.GoodsId, goodsId) ? new UTRGetNewGoods(goodsId) : null
        ),
        [TriggerTypeDef.PlayAddGoodsAnimation] = On<ulong, UTAPlayAddGoodsAnimation>(
            EventIdDef.PlayAddGoodsAnimation,
            (entityId, args) => args.EntityId == 0 || args.EntityId == entityId ? new UTRPlayAddGoodsAnimation(entityId) : null
        ),

        [TriggerTypeDef.OpenBox] = OnItem<UTAOpenBox>(EventIdDef.GoodsBoxOpened, args => args.GoodsId, goodsId => new UTROpenBox(goodsId)),
        [TriggerTypeDef.HarvestGoods] = OnItem<UTAHarvestGoods>(
            EventIdDef.GoodsHarvest,
            args => args.GoodsId,
            goodsId => new UTRHarvestGoods(goodsId)
        ),
        [TriggerTypeDef.UseCastle] = OnItem<UTAUseCastle>(
            EventIdDef.GoodsCastleProduced,
            args => args.GoodsId,
            goodsId => new UTRUseCastle(goodsId)
        ),
        [TriggerTypeDef.FellingResourceTree] = OnItem<UTAFellingResourceTree>(
            EventIdDef.GoodsFellingOnceCompleted,
            args => args.GoodsId,
            goodsId => new UTRFellingResourceTree(goodsId)
        ),
        [TriggerTypeDef.FinishResourceTree] = OnItem<UTAFinishResourceTree>(
            EventIdDef.GoodsFellingAllCompleted,
            args => args.GoodsId,
            goodsId => new UTRFinishResourceTree(goodsId)
        ),
        [TriggerTypeDef.GoodsDigOnce] = OnItem<UTAGoodsDigOnce>(
            EventIdDef.GoodsDigOnceCompleted,
            args => args.GoodsId,
            goodsId => new UTRGoodsDigOnce(goodsId)
        ),
        [TriggerTypeDef.CollectMaterials] = OnItem<UTACollectMaterials>(
            EventIdDef.GoodsMaterialsCollected,
            args => args.GoodsId,
            goodsId => new UTRCollectMaterials(goodsId)
        ),
        [TriggerTypeDef.CollectResources] = On<GoodsResourcesCollectedEventContext, UTACollectResources>(
            EventIdDef.GoodsResourcesCollected,
            (collected, args) =>
                collected.ResourcesContext is [var first, ..]
                && GetGoods(collected.GoodsEntityId) is { } item
                && (args.ResourceType == ResourceType.None || args.ResourceType == first.ResourceType)
                    ? new UTRCollectResources(item.GoodsId, first.ResourceType, first.ResourcesCount)
                    : null
        ),
        [TriggerTypeDef.CompleteBuildGoods] = On<GoodsBuildCompleteEventContext, UTACompleteBuildGoods>(
            EventIdDef.GoodsBuildCompleted,
            (built, args) =>
                GetGoods(built.NewGoodsEntityId) is { GoodsId: var goodsId } && IsWanted(args.GoodsId, goodsId)
                    ? new UTRCompleteBuildGoods(built.PrevGoodsId, goodsId)
                    : null
        ),
        [TriggerTypeDef.UseWorker] = On<Worker, UTAUseWorker>(
            EventIdDef.WorkerUse,
            (worker, args) => IsWanted(args.WorkerId, worker.Id) ? new UTRUseWorker(worker.Id) : null
        ),

        [TriggerTypeDef.CompleteAnyOrders] = On<OrderDetails>(EventIdDef.RecvOrder, order => new UTRCompleteAnyOrders(order.Id)),
        [TriggerTypeDef.CookingLevelUp] = On<(int Property, int Level, int OldLevel), UTAHeroAttributePropertyLevelUp>(
            EventIdDef.HeroAttributeLevelUp,
            (change, args) =>
                IsWanted(args.HeroPropertyType, change.Property) && IsWanted(args.PropertyLevel, change.Level)
                    ? new UTRHeroAttributePropertyLevelUp(change.OldLevel, change.Level)
                    : null
        ),
        [TriggerTypeDef.GetMainTask] = On<IReadOnlyList<int>, UTAGetMainTask>(
            EventIdDef.GetNewMainTask,
            (taskIds, args) => taskIds.Count > 0 && (args.TaskId == 0 || taskIds.Contains(args.TaskId)) ? new UTRGetMainTask(taskIds) : null
        ),
        [TriggerTypeDef.FinishMainTask] = On<int>(EventIdDef.MainTaskFinished, taskId => new UTRFinishMainTask(taskId)),
        [TriggerTypeDef.CompleteGuideGroup] = On<int, UTACompleteGuideGroup>(
            EventIdDef.CompleteGuideGroup,
            (groupId, args) => IsWanted(args.CompleteGuideGroupId, groupId) ? new UTRCompleteGuideGroup(groupId) : null
        ),
        [TriggerTypeDef.RunGuideGroup] = On<int, UTARunGuide>(
            EventIdDef.RunGuideGroup,
            (groupId, args) => IsWanted(args.GuideGroupId, groupId) ? new UTRRunGuideGroup(groupId) : null
        ),

        [TriggerTypeDef.PurchaseItems] = On<int, UTAPurchaseItems>(
            EventIdDef.ShopItemPurchaseSucceed,
            (giftId, args) => IsWanted(args.GiftId, giftId) ? new UTRPurchaseItems(giftId) : null
        ),
        [TriggerTypeDef.Purchase] = On<PayModule.OrderContext>(
            EventIdDef.Purchase,
            order => new UTRPurchase(order.PayId, order.GiftId, order.OrderId, order.TransactionID, order.ProductId)
        ),
        [TriggerTypeDef.PopUpPraise] = On<int>(EventIdDef.PopUpPraiseDialog, praiseId => new UTRPopUpPraise(praiseId)),

        [TriggerTypeDef.ActivityLevelUp] = On<(int ActId, int Level)>(
            EventIdDef.ActivityLevelUp,
            change => new UTRActivityLevelUp(change.ActId, change.Level)
        ),
        [TriggerTypeDef.OpenActivity] = On<int, UTAOpenActivity>(
            EventIdDef.ActivityRefresh,
            (actId, args) =>
                GetActivity(actId) is { State: ActivityStateType.Open } activity && args.Matches(actId, activity.ActType)
                    ? new UTROpenActivity(actId, activity.ActType)
                    : null
        ),
        // Also tested on entering an island, for a festival that ended in the meantime.
        [TriggerTypeDef.ActivityOver] = new(
            typeof(UTAActivityOver),
            [EventIdDef.ActivityRefresh, EventIdDef.AfterEnterScene],
            (e, args) =>
                args is UTAActivityOver { ActId: var actId }
                && (e.GetEventID() != (int)EventIdDef.ActivityRefresh || !e.TryGetContext<int>(out var refreshed) || refreshed == actId)
                && GetActivity(actId) is { State: ActivityStateType.Over } activity
                    ? new UTRActivityOver(actId, activity.ActType)
                    : null
        ),
    };

    private static TriggerKind On<TContext, TArgs>(EventIdDef eventId, Func<TContext, TArgs, UniversalTriggerResult?> test)
        where TArgs : UniversalTriggerArgs =>
        new(
            typeof(TArgs),
            [eventId],
            (e, args) => e.TryGetContext<TContext>(out var context) && args is TArgs wanted ? test(context, wanted) : null
        );

    private static TriggerKind On<TContext>(EventIdDef eventId, Func<TContext, UniversalTriggerResult> result) =>
        On<TContext, UniversalTriggerArgs>(eventId, (context, _) => result(context));

    private static TriggerKind OnItem<TArgs>(EventIdDef eventId, Func<TArgs, int> wanted, Func<int, UniversalTriggerResult> result)
        where TArgs : UniversalTriggerArgs =>
        On<GoodsEntity, TArgs>(eventId, (item, args) => IsWanted(wanted(args), item.GoodsId) ? result(item.GoodsId) : null);

    private static bool IsWanted(int wanted, int value) => wanted == 0 || wanted == value;

    /// <summary>The goods ids of the items that a merge produced, without left-over items of the merged kind.</summary>
    private static List<int> GetNewGoods(GoodsMergedEventContext merge)
    {
        var sources = GetGoodsIds(merge.FromEntities);
        return GetGoodsIds(merge.ToEntities).FindAll(goodsId => !sources.Contains(goodsId));
    }

    private static List<int> GetGoodsIds(IEnumerable<ulong> entityIds) =>
        [.. entityIds.Select(GetGoods).OfType<GoodsEntity>().Select(entity => entity.GoodsId)];

    private static GoodsEntity? GetGoods(ulong entityId) =>
        HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, entityId);

    private static ActivityObj? GetActivity(int activityId) => HotfixApp.GetModule<ActivityModule>().ActDic.GetValueOrDefault(activityId);
}
