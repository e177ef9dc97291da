using System.Diagnostics.CodeAnalysis;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>Converts goods into other goods on the board, in pending drops and in bubbles.</summary>
public sealed partial class GoodsModule
{
    /// <summary>Copies a drop with the goods of <paramref name="mergeIds"/> converted. False when it holds none of them.</summary>
    public static bool ChangeDropGoods(
        IReadOnlyCollection<int> mergeIds,
        GoodsDrop? dropItem,
        [NotNullWhen(true)] out List<GoodsDropItem>? dropItems
    ) => ConvertDrop(dropItem, goodsId => mergeIds.Contains(goodsId) ? GetChangeId(goodsId) : goodsId, out dropItems);

    public void ChangeBubbleDropGoods(IReadOnlyCollection<int> mergeIds)
    {
        foreach (var bubble in _bubbleModule.GetAllBubbleData())
            if (ChangeDropGoods(mergeIds, bubble.GoodsDrop, out var items))
                bubble.SetGoodsDrop(items);
    }

    /// <summary>Converts the remaining keepsakes of an islander who has just been merged, so that he cannot be merged twice.</summary>
    private void ChangeNpcGoods(int goodsId, IReadOnlyCollection<ulong> addedIds)
    {
        if (_photoAlbumModule.FindGoodsIdList(goodsId) is not { Count: > 0 } chain)
            return;
        foreach (var entity in FilterGoods(entity => entity.HasDrops()))
            if (ChangeDropGoods(chain, entity.DropItems, out var items))
                entity.SetGoodsDrop(items);
        var changed = FilterGoods(entity =>
            !addedIds.Contains(entity.EntityId) && chain.Contains(entity.GoodsId) && GetChangeId(entity.GoodsId) != entity.GoodsId
        );
        var made = PutInPlace(changed, GetChangeId);
        _playerActionReportModule.AddActionRecord(
            new PARMergeGoods { InputGoodsCopies = GoodsEntity.CopyAll(changed), OutputGoodsCopies = GoodsEntity.CopyAll(made) }
        );
        DispatchMerged(changed, made);
        changed.ForEach(Entities.DestroyEntity);
        ShowChange(changed, made);
        ChangeBubbleDropGoods(chain);
    }

    /// <summary>Converts a keepsake whose islander is home already. Other goods keep their id.</summary>
    private int WithoutKeepsake(int goodsId) =>
        GetChangeId(goodsId) is var changed
        && changed != goodsId
        && _photoAlbumModule.FindGoodsIdList(goodsId)?.Exists(_npcModule.IsNpcUnlock) == true
            ? changed
            : goodsId;

    /// <summary>The goods that a keepsake turns into once its islander is home. Other goods keep their id.</summary>
    private static int GetChangeId(int goodsId) => GoodsUtils.GetGoodsConfig(goodsId) is { ChangeId: > 0 } row ? row.ChangeId : goodsId;

    private static bool ConvertDrop(GoodsDrop? drop, Func<int, int> convert, [NotNullWhen(true)] out List<GoodsDropItem>? items)
    {
        items = null;
        if (drop?.GetGoodsDropIds() is not { Count: > 0 } goodsIds)
            return false;
        items = goodsIds.ConvertAll(goodsId => new GoodsDropItem(convert(goodsId)));
        return goodsIds.Exists(goodsId => convert(goodsId) != goodsId);
    }

    /// <summary>
    /// Creates the converted items on the cells of the old ones. The caller destroys the old entities after it has raised its events.
    /// </summary>
    private List<GoodsEntity> PutInPlace(List<GoodsEntity> old, Func<int, int> change)
    {
        var made = new List<GoodsEntity>();
        foreach (var entity in old)
        {
            _goodsMap.Remove(entity.Location, SizeOf(entity));
            if (CreateGoodsEntity(change(entity.GoodsId), entity.Location) is not { } successor)
                continue;
            UpdateGoodsState(_sceneModule.CurrentSceneId, successor);
            made.Add(successor);
        }
        return made;
    }

    private static void ShowChange(List<GoodsEntity> old, List<GoodsEntity> made)
    {
        if (old.Count > 0)
            GameEvents.Dispatch(
                EventIdDef.GoodsViewRemove,
                new GoodsViewRemoveContext(old[0].Location, old.Select(entity => entity.EntityId))
            );
        if (made.Count > 0)
            ShowGoods(made.Select(entity => entity.EntityId), playAppearAnim: true, showInfo: made[0].EntityId);
    }
}
