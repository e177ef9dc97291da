using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>Goods that turn into others wherever they are: on the board, in what items hold and in bubbles.</summary>
public sealed partial class GoodsModule
{
    /// <summary>An islander is home: the keepsakes that would have brought the same one again turn into other goods.</summary>
    private void ChangeNpcGoods(int goodsId, IReadOnlyCollection<ulong> addedIds)
    {
        if (_photoAlbumModule.FindGoodsIdList(goodsId) is not { Count: > 0 } chain)
            return;
        ChangePendingGoods(ChangeOf);
        var changed = FilterGoods(entity => !addedIds.Contains(entity.EntityId) && ChangeOf(entity.GoodsId) != entity.GoodsId);
        var made = PutInPlace(changed, ChangeOf);
        _playerActionReportModule.AddActionRecord(new PARMergeGoods { InputGoodsCopies = changed, OutputGoodsCopies = made });
        TellOfMerge(changed, made);
        changed.ForEach(Entities.DestroyEntity);
        ShowChange(changed, made);

        int ChangeOf(int id) => chain.Contains(id) ? GetChangeId(id) : id;
    }

    /// <summary>What a keepsake turns into when its owner is home.</summary>
    private static int GetChangeId(int goodsId) => GoodsUtils.GetGoodsConfig(goodsId) is { ChangeId: > 0 } row ? row.ChangeId : goodsId;

    /// <summary>What items of this island still have to give, and what floats above it.</summary>
    private void ChangePendingGoods(Func<int, int> change)
    {
        foreach (var entity in FilterGoods(entity => IsToChange(entity.DropItems)))
            entity.DropItems = new(Changed(entity.DropItems!));
        foreach (var bubble in _bubbleModule.GetAllBubbleData() ?? [])
            if (IsToChange(bubble.GoodsDrop))
                bubble.SetGoodsDrop(Changed(bubble.GoodsDrop));

        bool IsToChange(GoodsDrop? drop) => drop != null && drop.GetGoodsDropIds().Exists(goodsId => change(goodsId) != goodsId);
        List<int> Changed(GoodsDrop drop) => drop.GetGoodsDropIds().ConvertAll(goodsId => change(goodsId));
    }

    /// <summary>New items take the cells of old ones. The old ones can still be looked up until the caller has told of the change.</summary>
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
