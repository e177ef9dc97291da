using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>Places pending drops on the board.</summary>
public sealed partial class GoodsModule
{
    /// <summary>
    /// Places a drop around a cell. If <paramref name="removeEntity"/> is given, the last piece replaces it, unless it is a tree. Returns
    /// false when room runs out; the rest stays in the drop.
    /// </summary>
    public bool DropGoods(Cell location, GoodsDrop? drop, GoodsEntity? removeEntity)
    {
        if (removeEntity != null && IsGone(removeEntity))
            return true;
        if (drop is not null)
            CheckGoodsDrop(location, drop);
        bool replacesSource = removeEntity is { GoodsType: not GoodsTypeDef.ResourcesTree };
        if (drop is null || drop.IsEmpty())
        {
            // An empty box is removed, or it could be opened again and again.
            if (replacesSource)
                RemoveSingleGoods(removeEntity!, isDirect: false);
            return true;
        }

        bool keepsLast = replacesSource || removeEntity != null && LeavesLastDrop(removeEntity);
        bool isDone = FindNearBySpace(location, drop.GetDropCount() - (keepsLast ? 1 : 0), out var cells);
        var goodsIds = drop.GetGoodsDropIds().GetRange(0, cells.Count);
        List<ulong> entityIds = [.. goodsIds.Zip(cells, CreateGoodsEntity).OfType<GoodsEntity>().Select(entity => entity.EntityId)];
        drop.Drop(cells.Count);
        if (isDone && replacesSource)
        {
            ReplaceBy(removeEntity!, drop.GetFirstDropItem()!.GoodsId);
            drop.Drop(1);
        }
        if (cells.Count > 0)
            PlaySoundById(SoundIdDef.GoodsHarvest);
        ShowGoods(entityIds, playAppearAnim: false, droppedEffect: true);
        GameEvents.Dispatch(EventIdDef.DropGoodsEffect, new DropGoodsContext(0, location, goodsIds, cells));
        return isDone;
    }

    /// <summary>
    /// Places what waits in an item: goods, and the resources of a hall. The last of the goods takes the place of a tree, a box or a bag.
    /// Returns false while some find no room.
    /// </summary>
    public bool DropWaiting(GoodsEntity item)
    {
        bool isEmpty = DropGoods(item.Location, item.DropItems, IsReplacedByLastDrop(item) ? item : null);
        TakeExhibitionResources(item);
        return isEmpty;
    }

    /// <summary>A box that opens by itself stays on the board.</summary>
    private static bool IsReplacedByLastDrop(GoodsEntity item) =>
        item.GoodsType is GoodsTypeDef.ResourcesTree or GoodsTypeDef.TreasureBox or GoodsTypeDef.SeedsPackage
        && !item.GetBooleanProperty(GoodsPropertyType.AutoDropped);

    /// <summary>Whether the tree is in its last round and has no stump, so that its last drop will take its cell.</summary>
    private static bool LeavesLastDrop(GoodsEntity tree) =>
        tree.GetIntProperty(GoodsPropertyType.RemainingFellingTimes) == 1 && tree.GetIntProperty(GoodsPropertyType.FelledId) < 1;

    /// <summary>
    /// Removes the goods of other islands from a drop. They go into a bubble there if the player can travel there, else they are lost.
    /// </summary>
    private void CheckGoodsDrop(Cell location, GoodsDrop goodsDrop)
    {
        var foreign = goodsDrop
            .GetGoodsDropIds()
            .Select(goodsId => (GoodsId: goodsId, Scenes: GoodsUtils.GetGoodsScene(goodsId)))
            .Where(goods => goods.Scenes.Count > 0 && !goods.Scenes.Contains(_sceneModule.CurrentSceneId))
            .ToList();
        foreign.ForEach(goods => goodsDrop.RemoveAll(goods.GoodsId));
        if (foreign.Count == 0 || _blockingModule.GetLockState(UiBlockType.GotoUi)?.IsUnLocked() != true)
            return;
        foreach (var goodsIds in foreign.GroupBy(goods => goods.Scenes[0], goods => goods.GoodsId))
            if (_travelModule.GetSceneConfig(goodsIds.Key) is { } scene && _travelModule.IsTravelUnlock(scene.Type, scene.Condition))
            {
                _bubbleModule.CreateOtherSceneBubble(goodsIds.Key, [.. goodsIds]);
                GameEvents.Dispatch(EventIdDef.DropOtherSceneData, new DropOtherSceneDataContext(goodsIds, location));
                HotfixApp
                    .Instance()
                    .GetUIManager()
                    .AddTextNotificationId("ID_SENT_TO_ISLAND", LocalizationUtils.GetLocalizedText(scene.Name));
            }
    }
}
