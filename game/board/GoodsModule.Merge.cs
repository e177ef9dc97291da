using Hotfix.Game.Scenes.Board;
using XlsxConvert.Auto.GoodsConf;

namespace Hotfix.Game.Modules;

/// <summary>Merging: three equal items that touch become one item of the next level, and five become two.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Milliseconds until the counters show what a merge gave.</summary>
    private const int MergeGrantDelay = 1500;

    /// <summary>
    /// Whether a drop on the target cell merges. The group holds the equal items connected to that cell, also through the dragged item, but
    /// not that itself. A universal crystal counts as the goods that it is dropped on.
    /// </summary>
    public bool MergeCheck(GoodsEntity startEntity, Cell targetLocation, out List<GoodsEntity> sameEntities)
    {
        sameEntities = [];
        bool isCrystal = startEntity.GoodsType == GoodsTypeDef.UniversalCrystal;
        if (targetLocation == startEntity.Location || !isCrystal && !startEntity.Mergeable())
            return false;
        var kind = isCrystal ? GetGoodsOn(targetLocation) : startEntity;
        if (
            kind is null
            || isCrystal && (kind == startEntity || kind.GoodsType is GoodsTypeDef.UniversalCrystal or GoodsTypeDef.UniversalCrystalParts)
        )
            return false;
        CollectAlike(targetLocation, kind.GoodsId, startEntity, sameEntities);
        sameEntities.Remove(startEntity);
        return sameEntities.Count + 1 >= MergeDef.MergeCount && GetNextRow(kind) != null;
    }

    /// <summary>
    /// How many results a group of this size makes, how many of its items are given back, and the size class of the merge.
    /// </summary>
    public static (int Outputs, int Returned, SuperMergeType Super) CalculatMergeCount(int total)
    {
        int fives = total / MergeDef.BestMergeCount,
            rest = total % MergeDef.BestMergeCount;
        int leftover = rest % MergeDef.MergeCount;
        return (
            2 * fives + rest / MergeDef.MergeCount,
            Math.Max(0, leftover - fives),
            (SuperMergeType)Math.Min(fives, (int)SuperMergeType.SuperMergeMax)
        );
    }

    /// <summary>Merges without a drag, for the debug commands.</summary>
    public void GMMerge(Cell startLocation, GoodsEntity entity, IReadOnlyCollection<GoodsEntity> entities) =>
        Merge(startLocation, entity, [.. entities]);

    /// <summary>Merges a group, which includes the dragged item, at the cell of the drop.</summary>
    private void Merge(Cell startLocation, GoodsEntity entity, List<GoodsEntity> group)
    {
        var kind = entity.GoodsType == GoodsTypeDef.UniversalCrystal ? group[0] : entity;
        if (group.Count < MergeDef.MergeCount || GetNextRow(kind) is not { } next)
            return;
        GameEvents.Dispatch(EventIdDef.ViceIslandMergeHideUI, group);
        foreach (var member in group)
            _goodsMap.Remove(member.Location, SizeOf(member));

        bool isIslander = IsIslander(next);
        var (outputs, returned, super) = isIslander
            ? (1, group.Count - MergeDef.MergeCount, CalculatMergeCount(group.Count).Super)
            : CalculatMergeCount(group.Count);
        _mergeTipsModule.MergeCheck(group.Count);
        FindSpaceNearBy(startLocation, outputs + returned, group.ConvertAll(member => member.Location), out var cells);
        var effect = new ResourceAddEventContext(GoodsAddAnimDelay);
        var made = CreateMerged(next, cells.GetRange(0, outputs), effect);
        made.ForEach(OnAddNewGoodsInvoke);
        if (made.Count > 0)
            AppearTheBalloonPackage(made[0]);
        var given = made.ToList();
        int returnedId = isIslander ? GetChangeId(kind.GoodsId) : kind.GoodsId;
        given.AddRange(cells.GetRange(outputs, returned).Select(cell => CreateGoodsEntity(returnedId, cell)).OfType<GoodsEntity>());
        _playerActionReportModule.AddActionRecord(
            new PARMergeGoods { InputGoodsCopies = GoodsEntity.CopyAll(group), OutputGoodsCopies = GoodsEntity.CopyAll(given) }
        );
        GrantMerge(made);

        DispatchMerged(group, given);
        group.ForEach(Entities.DestroyEntity);
        PlaySoundById(
            entity.GoodsType is GoodsTypeDef.GoldCoin or GoodsTypeDef.Diamond ? SoundIdDef.GoldOrDiamondMerge
            : super == SuperMergeType.SuperMergeNone ? SoundIdDef.GoodsMerge
            : SoundIdDef.GoodsSuperMerge
        );
        ShowMerge(startLocation, group, given, made);
        GameEvents.Dispatch(EventIdDef.ResourceAddEffect, effect);
        GameEvents.Dispatch(EventIdDef.SuperMergeEffect, new SuperMergeContext(GoodsAddAnimDelay, startLocation, super));
        if (isIslander)
            ChangeNpcGoods(kind.GoodsId, given.ConvertAll(item => item.EntityId));
    }

    /// <summary>Creates the results of a merge, registers new islanders and boxes, and adds what each result gives to the effect.</summary>
    private List<GoodsEntity> CreateMerged(GoodsConf_Goods_Record row, List<Cell> cells, ResourceAddEventContext effect)
    {
        var made = new List<GoodsEntity>();
        foreach (var cell in cells)
        {
            if (CreateGoodsEntity(row.Id, cell) is not { } entity)
                continue;
            made.Add(entity);
            if (entity.GoodsType == GoodsTypeDef.Character)
            {
                _npcModule.AddNewNpcAndTryToPlaceOrder(entity.EntityId, entity.GoodsId);
                GetModule<MainTaskModule>().FinishHero(entity.GoodsId);
            }
            else if (entity.GoodsType is GoodsTypeDef.SeedsPackage or GoodsTypeDef.TreasureBox)
                _activityModule.CreateActivityElf(ActivityType.TreasureHunt, row.Activitybox, entity, 800);
            GoodsUtils.GetEntityResourceAddEventContexts(entity, _sceneModule.CurrentSceneId, effect);
        }
        return made;
    }

    private void GrantMerge(List<GoodsEntity> made)
    {
        _playerModule.AddPlayerResources(ResourceType.Gold, Sum(GoodsPropertyType.Gold), MergeGrantDelay, true);
        _sceneModule.AddSceneResources(ResourceType.Exp, Sum(GoodsPropertyType.Exp), MergeGrantDelay, _sceneModule.CurrentScene, true);
        int progress = Sum(GoodsPropertyType.Activity);
        _activityModule.CreateActivityElf(ActivityType.Compound, progress, made.FirstOrDefault(), 0);
        _activityModule.CreateActivityElf(ActivityType.Merge, progress, made.FirstOrDefault(), 0);

        int Sum(int property) => made.Sum(entity => entity.GetIntProperty(property));
    }

    /// <summary>Call it before the old entities are destroyed, because listeners look them up.</summary>
    private static void DispatchMerged(List<GoodsEntity> from, List<GoodsEntity> to)
    {
        var merged = new GoodsMergedEventContext();
        merged.FromEntities.AddRange(from.Select(entity => entity.EntityId));
        merged.ToEntities.AddRange(to.Select(entity => entity.EntityId));
        GameEvents.Dispatch(EventIdDef.GoodsMerged, merged);
    }

    /// <summary>
    /// Removes the target's view in place, slides the others into it, and shows the results. A new site opens its build popup.
    /// </summary>
    private void ShowMerge(Cell target, List<GoodsEntity> group, List<GoodsEntity> given, List<GoodsEntity> made)
    {
        var hit = group.Where(member => member.Location == target).Select(member => member.EntityId).ToList();
        var others = group.Select(member => member.EntityId).Except(hit).ToList();
        OnRefreshMaintainGoods([.. others, .. hit]);
        GameEvents.Dispatch(EventIdDef.GoodsViewRemove, new GoodsViewRemoveContext(target, hit));
        GameEvents.Dispatch(EventIdDef.GoodsViewMergeRemove, new GoodsViewRemoveContext(target, others));
        var site = made.LastOrDefault(item => item.GoodsType == GoodsTypeDef.GrayBuilding);
        ShowGoods(given.Select(item => item.EntityId), playAppearAnim: true, showInfo: site?.EntityId ?? 0);
    }

    /// <summary>A merged artwork raises its hall and is registered for maintenance.</summary>
    private void OnAddNewGoodsInvoke(GoodsEntity goodsEntity)
    {
        if (goodsEntity.GoodsType != GoodsTypeDef.ExhibitionActiveGoods)
            return;
        ActiveOrLevelUpExhibition(goodsEntity);
        _maintainModule.OnNewGoodsEntityAdd();
    }

    /// <summary>The item and all of its kind that are connected to it.</summary>
    private List<GoodsEntity> FindTouching(GoodsEntity item)
    {
        List<GoodsEntity> touching = [];
        CollectAlike(item.Location, item.GoodsId, dragged: null, touching);
        return touching;
    }

    private void CollectAlike(Cell cell, int goodsId, GoodsEntity? dragged, List<GoodsEntity> group)
    {
        if (
            GetGoodsOn(cell) is not { } entity
            || group.Contains(entity)
            || entity != dragged && (entity.GoodsId != goodsId || !entity.Interactive() || !entity.Mergeable())
        )
            return;
        group.Add(entity);
        foreach (var step in TileDef.AroundTiles)
            CollectAlike(cell + step, goodsId, dragged, group);
    }

    private static bool IsIslander(GoodsConf_Goods_Record goods) => goods.GoodType == (int)GoodsTypeDef.Character;

    /// <summary>The goods row of the item's next level, or null when there is none.</summary>
    private static GoodsConf_Goods_Record? GetNextRow(GoodsEntity entity) =>
        GameTables.Reader.TryGetRecord<GoodsConf_Goods_Record>("Id", entity.GetIntProperty(GoodsPropertyType.NextId), out var row)
            ? row
            : null;
}
