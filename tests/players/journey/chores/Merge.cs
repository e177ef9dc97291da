using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Game.Entities;
using XlsxConvert.Auto.GoodsConf;

namespace Tests.Players.Journey.Chores;

/// <summary>Lays alike things together and merges them: five at a time while there is room, three when there is a reason to hurry.</summary>
internal sealed class Merge(Keeper keeper) : Chore(keeper)
{
    /// <summary>The player watches the new item come up; before that it takes no tap.</summary>
    private const float AppearSeconds = .4f;

    /// <summary>The goods of the last drag. The player stays with them, or two heaps could push each other apart for ever.</summary>
    private int _gathered;

    /// <summary>For the turns in which there is nothing better to do.</summary>
    public bool SettlesForThree { get; init; }

    public override bool TryDo()
    {
        var kinds = Sight.Items.Where(item => item.Mergeable() && item.Movable()).GroupBy(item => item.GoodsId);
        foreach (var alike in kinds.OrderByDescending(kind => kind.Key == _gathered).Select(kind => kind.ToList()))
            if (CountToMerge(alike) is > 0 and var count && Gather(alike, count))
                return true;
        return false;
    }

    private int CountToMerge(List<GoodsEntity> alike)
    {
        var item = alike[0];
        if (alike.Count < MergeDef.MergeCount || Sight.Lacking.ContainsKey(item.GoodsId))
            return 0;
        if (item.MakesIslander)
            return MergeDef.MergeCount;
        if (alike.Count >= MergeDef.BestMergeCount)
            return MergeDef.BestMergeCount;
        bool hurries = SettlesForThree || Sight.IsCrowded || Sight.Lacking.ContainsKey(item.NextId) || ThreesReachAGoal(item.GoodsId);
        return hurries ? MergeDef.MergeCount : 0;
    }

    /// <summary>Whether merging by threes, from this kind upwards, would make an islander or what a task asks for.</summary>
    private bool ThreesReachAGoal(int goodsId)
    {
        int made = 0;
        for (var kind = GoodsUtils.GetGoodsConfig(goodsId)!; kind.Nextid != 0; kind = GoodsUtils.GetGoodsConfig(kind.Nextid)!)
        {
            made = kind.Compoes == 0 ? made : (made + Sight.Items.Count(item => item.GoodsId == kind.Id)) / MergeDef.MergeCount;
            if (made == 0)
                return false;
            if (GoodsUtils.GetGoodsType(kind.Nextid) == GoodsTypeDef.Character || IsAskedFor(kind))
                return true;
            if (GoodsUtils.GetGoodsType(kind.Nextid) == GoodsTypeDef.FruitTrees)
                return false; // a spent bed becomes a sprout again, so its chain has no end
        }
        return false;
    }

    private bool IsAskedFor(GoodsConf_Goods_Record kind) =>
        Sight.TaskAsks(kind.Compoes == 0 ? TaskType.BuildingGoods : TaskType.MergeGoods, kind.Nextid);

    /// <summary>One drag: the one that merges, or one that brings another piece to the largest heap. False when no heap can grow.</summary>
    private bool Gather(List<GoodsEntity> alike, int count)
    {
        _gathered = alike[0].GoodsId;
        foreach (var heap in Heaps(alike).OrderByDescending(heap => heap.Count))
        {
            var outside = alike.Except(heap).OrderBy(item => Distance(item.Location, heap[0].Location)).ToList();
            if (heap.Count >= count || heap.Count == count - 1 && outside.Count > 0)
            {
                var piece = heap.Count >= count ? heap[^1] : outside[0];
                Hand.Drag(piece, heap[0].Location);
                Game.Step(AppearSeconds);
                return true;
            }
            var places = heap.SelectMany(item => TileDef.AroundTiles.Select(step => item.Location + step))
                .Where(cell => Game.At(cell)?.GoodsId != heap[0].GoodsId && CanTake(cell))
                .OrderBy(cell => Game.At(cell) != null)
                .ToList();
            if (places.Count == 0 || outside.Count == 0)
                continue;
            Hand.Drag(outside[0], places[0]);
            return true;
        }
        return false;
    }

    private bool CanTake(Cell cell) => Game.Goods.PlaceableCheck(cell, dragEntityId: 0);

    /// <summary>The groups of pieces that touch each other.</summary>
    private static IEnumerable<List<GoodsEntity>> Heaps(List<GoodsEntity> alike)
    {
        var rest = alike.ToList();
        while (rest.Count > 0)
        {
            List<GoodsEntity> heap = [rest[0]];
            rest.RemoveAt(0);
            for (int i = 0; i < heap.Count; i++)
            {
                heap.AddRange(rest.Where(item => Distance(item.Location, heap[i].Location) == 1).ToList());
                rest.RemoveAll(heap.Contains);
            }
            yield return heap;
        }
    }

    private static int Distance(Cell a, Cell b) => Math.Abs(a.X - b.X) + Math.Abs(a.Y - b.Y);
}
