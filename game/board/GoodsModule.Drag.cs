using Hotfix.Game.Behaviours;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Home;

namespace Hotfix.Game.Modules;

/// <summary>
/// Handles the drag of an item. Nothing changes until the drop, which is tried as a craftsman's job, as a gift to a castle, as a merge and
/// as a move, in this order.
/// </summary>
public sealed partial class GoodsModule
{
    [Event(SysEventIdDef.GoodsMovingBegin)]
    public void HandleGoodsMovingBegin(IEvent e)
    {
        if (e.TryGetContext<GoodsViewMovingContext>(out var move))
            GameEvents.Dispatch(EventIdDef.GoodsViewMovingBegin, move);
    }

    /// <summary>Previews the merge that a drop on the new cell would make.</summary>
    [Event(SysEventIdDef.GoodsMoving)]
    public void HandleGoodsMoving(IEvent e)
    {
        if (!e.TryGetContext<GoodsViewMovingContext>(out var move))
            return;
        Logger.Debug(
            LogTagDef.View,
            "HandleGoodsMoving eId:{0} MovingLocation:{1} StartLocation:{2}",
            move.EntityId,
            move.MovingLocation,
            move.StartLocation
        );
        GameEvents.Dispatch(EventIdDef.GoodsViewMoving, move);
        GameEvents.Dispatch(EventIdDef.GoodsViewMergePreviewEnd);
        if (GetGoods(move.EntityId) is not { } entity || !MergeCheck(entity, move.MovingLocation, out var group))
        {
            GameEvents.Dispatch(EventIdDef.MergeTipsHide);
            return;
        }
        bool isWaste = (group.Count + 1) % MergeDef.BestMergeCount != 0;
        if (isWaste && _mergeTipsModule.ShowMergeTips())
            GameEvents.Dispatch(
                EventIdDef.MergeTipsShow,
                new MergeTipsContext(entity.GoodsId, entity.GetIntProperty(GoodsPropertyType.NextId))
            );
        GameEvents.Dispatch(
            EventIdDef.GoodsViewMergePreview,
            new GoodsViewMergePreviewContext(move.MovingLocation, group.Select(member => member.EntityId))
        );
    }

    /// <summary>Decides the drop: true lets the item stay on the cell, false sends it back.</summary>
    [Vote(SysEventIdDef.GoodsMovingEnd)]
    public bool HandleGoodsMovingEnd(IVote vote)
    {
        if (vote.GetContext() is not GoodsViewMovingContext drop)
            return false;
        Logger.Debug(
            LogTagDef.View,
            "HandleGoodsMovingEnd eId:{0} MovingLocation:{1} StartLocation:{2}",
            drop.EntityId,
            drop.MovingLocation,
            drop.StartLocation
        );
        GameEvents.Dispatch(EventIdDef.GoodsViewMergePreviewEnd);
        GameEvents.Dispatch(EventIdDef.MergeTipsHide);
        return GetGoods(drop.EntityId) is { } entity ? Drop(entity, drop.MovingLocation) : EndMove(drop.EntityId, stays: false);
    }

    /// <summary>Finds the other items that occupy the destination square. True when there are any.</summary>
    public bool CrowdCheck(Cell destLocation, int size, out List<ulong> entityIds, ulong srcEntityId)
    {
        entityIds = [.. SceneGoodsMap.Traverse(destLocation, size).Select(GetGoodsByLocation).Except([0ul, srcEntityId])];
        return entityIds.Count > 0;
    }

    private bool Drop(GoodsEntity entity, Cell target)
    {
        if (CraftsmenWorkingCheck(entity.EntityId, target))
        {
            EndMove(entity.EntityId, stays: false);
            CraftsmenWorking(entity.EntityId, target);
            return false;
        }
        if (CheckOnDragEntityCanBuildFoundation(entity.EntityId, target) || CheckCastleCanDevourEntity(entity.EntityId, target))
        {
            GameEvents.Dispatch(EventIdDef.BuildingMoveToCastleDevour, new DevouredMessage(GetGoodsByLocation(target), entity.EntityId));
            return true;
        }
        if (!PlaceableCheck(target, SizeOf(entity), entity.EntityId))
        {
            ExplainRefusal(entity, target);
            return EndMove(entity.EntityId, stays: false);
        }
        if (MergeCheck(entity, target, out var group))
        {
            GameEvents.Dispatch(EventIdDef.CastleCanDevourOnDragBuildingCancel, entity.EntityId);
            Merge(target, entity, [.. group, entity]);
            return true;
        }
        var start = entity.Location;
        bool stays = MoveGoods(entity, target);
        // The one that was pushed aside may have joined others of its kind.
        if (group is [var only] && !MergeCheck(entity, only.Location, out _))
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_CANNOT_MERGE_TIPS");
        else if (group is [_] || entity.Location != start && LooksReadyToMerge(entity))
            HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_DROP_ON_ANOTHER");
        return EndMove(entity.EntityId, stays);
    }

    /// <summary>
    /// Whether a drop beside others of its kind has completed the number that the player wants to merge, so that he expects them to. While he
    /// still gathers them, the drop needs no comment.
    /// </summary>
    private bool LooksReadyToMerge(GoodsEntity dropped) =>
        GetNextRow(dropped) is { } next
        && FindTouching(dropped).Count is > 0 and var count
        && (IsIslander(next) ? count % MergeDef.MergeCount == 0 : _mergeTipsModule.IsWanted(count));

    /// <summary>Tells the player why something that seems to ask for the dropped item sends it back.</summary>
    private void ExplainRefusal(GoodsEntity dropped, Cell target)
    {
        var (text, named) = (GetGoodsOn(target), dropped.GoodsType) switch
        {
            ({ State: GoodsState.Unactivated }, _) => ("ID_TEAT_SHADOW", 0),
            (_, GoodsTypeDef.MagicWand) when IsUnderFog(target) => ("ID_HINT_wand", 0),
            ({ GoodsType: GoodsTypeDef.Foundation, State: GoodsState.Normal } rock, _) when HasPlaceForPiece(rock) => (
                "ID_EXHIBITION_NO_GOODS",
                GoodsUtils.GetGoodsConfig(rock.GoodsId)?.ResourceId ?? 0
            ),
            ({ GoodsType: GoodsTypeDef.Foundation, State: GoodsState.Normal }, GoodsTypeDef.Craftsman) => ("ID_WORKER_FIRST", 0),
            ({ GoodsType: GoodsTypeDef.Castle, State: GoodsState.Normal }, _) => ("ID_LAMP_WANTS", 0),
            ({ GoodsType: GoodsTypeDef.Ore, State: GoodsState.Normal }, GoodsTypeDef.Craftsman) => ("ID_HINT_tinker", 0),
            ({ GoodsType: GoodsTypeDef.Exhibition, State: GoodsState.Normal }, GoodsTypeDef.ExhibitionActiveGoods) => (
                "ID_EXHIBITION_TIPS_DESC",
                dropped.GoodsId
            ),
            _ => ("", 0),
        };
        if (text.Length > 0)
            HotfixApp.Instance().GetUIManager().AddTextNotificationId(text, named > 0 ? GoodsUtils.GetGoodsName(named) : "");
    }

    private static bool EndMove(ulong entityId, bool stays)
    {
        GameEvents.Dispatch(EventIdDef.GoodsViewMovingEnd, entityId);
        return stays;
    }

    /// <summary>
    /// Moves an item and pushes the occupants of its new cells aside. Returns false and moves nothing when one of them finds no room.
    /// </summary>
    private bool MoveGoods(GoodsEntity entity, Cell destination)
    {
        if (entity.Location == destination)
            return true;
        int size = SizeOf(entity);
        List<Cell> vacated = [.. SceneGoodsMap.Traverse(entity.Location, size)],
            to = [.. SceneGoodsMap.Traverse(destination, size)];
        CrowdCheck(destination, size, out var pushedIds, entity.EntityId);
        List<GoodsEntity> pushed = [.. pushedIds.Select(GetGoods).OfType<GoodsEntity>()];
        // Two alike come to lie edge to edge, so that a third one dropped on either merges. If need be, a neighbour makes room.
        bool isPair = pushed is [var only] && only.GoodsId == entity.GoodsId && only.Mergeable() && entity.Mergeable();
        var middle = destination;
        if (isPair && FindNeighbourToPush(destination, vacated) is { } neighbour)
        {
            pushed.Add(neighbour);
            vacated.Add(neighbour.Location);
            middle = neighbour.Location;
        }
        // Right in front, something tall would hide the dropped item. The neighbour, which nobody has touched, stays near and in sight.
        bool isTall = pushed.Exists(item => GoodsUtils.HidesWhatIsBehind(item.GoodsId));
        var around = CellsAround(
            middle,
            TileDef.SearchTileRadius,
            cell => isTall && cell == destination + _inFront || isPair && IsHidden(cell)
        );
        if (isPair)
            around = CellsBeside(destination).Union(around);
        List<Cell> spaces =
        [
            .. around
                .Where(cell => !to.Contains(cell) && (vacated.Contains(cell) ? IsPlaceable(cell) : PlaceableSpaceCheck(cell)))
                .Take(pushed.Count),
        ];
        if (spaces.Count < pushed.Count)
            return false;

        _goodsMap.Remove(entity.Location, size);
        foreach (var (moved, cell) in pushed.Zip(spaces).Prepend((entity, destination)))
        {
            _goodsMap.Set(cell, moved.EntityId, SizeOf(moved));
            moved.Location = cell;
        }
        if (pushed.Count > 0)
            GameEvents.Dispatch(EventIdDef.GoodsViewBePushed, pushed.ConvertAll(item => item.EntityId));
        _playerActionReportModule.AddActionRecord(new PARMoveGoods { GoodsCopies = GoodsEntity.CopyAll([entity, .. pushed]) });
        return true;
    }

    /// <summary>
    /// The neighbour of a cell that can best make room: a lone piece rather than a bed or a site, these rather than one of a group, and
    /// something tall last. Null when there is room already, or when no neighbour can move.
    /// </summary>
    private GoodsEntity? FindNeighbourToPush(Cell cell, List<Cell> vacated)
    {
        List<Cell> beside = [.. CellsBeside(cell).Where(neighbour => PlaceableCheck(neighbour, dragEntityId: 0))];
        return beside.Exists(neighbour => vacated.Contains(neighbour) || PlaceableSpaceCheck(neighbour))
            ? null
            : beside
                .Select(GetGoodsOn)
                .OfType<GoodsEntity>()
                .MinBy(item => (GoodsUtils.HidesWhatIsBehind(item.GoodsId), Math.Max(FindTouching(item).Count, 1), !item.Mergeable()));
    }

    /// <summary>The four cells that share an edge with a cell, those in sight first.</summary>
    private IEnumerable<Cell> CellsBeside(Cell cell) => TileDef.AroundTiles.Select(step => cell + step).OrderBy(IsHidden);
}
