using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>What an item has to give comes out onto the board.</summary>
public sealed partial class GoodsModule
{
    /// <summary>
    /// Places a drop around a cell. Its last piece takes the place of the item that gives it, if one is named; a tree stays until it is used up.
    /// False when there was not enough room: the rest stays in the drop for another time.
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
            // An empty box that stayed could be opened again and again.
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

    /// <summary>A tree without a stump leaves its place to its last piece, once its yield has been taken.</summary>
    private static bool LeavesLastDrop(GoodsEntity tree) =>
        tree.GetIntProperty(GoodsPropertyType.RemainingFellingTimes) == 1 && tree.GetIntProperty(GoodsPropertyType.FelledId) < 1;

    /// <summary>Takes goods that belong to other islands out of a drop and sends them there, if the player can follow them.</summary>
    private void CheckGoodsDrop(Cell location, GoodsDrop goodsDrop)
    {
        var strangers = goodsDrop
            .GetGoodsDropIds()
            .Select(goodsId => (GoodsId: goodsId, Scenes: GoodsUtils.GetGoodsSceneIds(goodsId)))
            .Where(goods => goods.Scenes.Count > 0 && !goods.Scenes.Contains(_sceneModule.CurrentSceneId))
            .ToList();
        strangers.ForEach(goods => goodsDrop.RemoveAll(goods.GoodsId));
        if (strangers.Count == 0 || _blockingModule.GetLockState(UiBlockType.GotoUi)?.IsUnLocked() != true)
            return;
        foreach (var travellers in strangers.GroupBy(goods => goods.Scenes[0], goods => goods.GoodsId))
            if (_travelModule.GetSceneConfig(travellers.Key) is { } scene && _travelModule.IsTravelUnlock(scene.Type, scene.Condition))
            {
                _bubbleModule.CreateOtherSceneBubble(travellers.Key, [.. travellers]);
                GameEvents.Dispatch(EventIdDef.DropOtherSceneData, new DropOtherSceneDataContext(travellers, location));
            }
    }
}
