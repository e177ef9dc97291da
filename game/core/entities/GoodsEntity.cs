using System.Numerics;

namespace Hotfix.Game.Entities;

/// <summary>An item on the board: the values of its row in the goods table, and the progress of its work, harvests and drops.</summary>
public sealed partial class GoodsEntity : EntityBase
{
    private static readonly IdGeneratorUL _indexGenerator = new();
    private ulong _goodsIndex;

    /// <summary>The lock state, which the board rules derive from the item's area and cell.</summary>
    public GoodsState State { get; set; }

    /// <summary>The leftmost of the cells that the item covers.</summary>
    public Cell Location { get; set; }

    /// <summary>The goods that the item still has to drop.</summary>
    public GoodsDrop? DropItems { get; set; }

    /// <summary>The goods that selling the item gives.</summary>
    public GoodsDrop? ExchangeDropItems { get; set; }
    public string ExchangeResourceRewards { get; set; } = "";

    /// <summary>Unique among all items of the player, also on the server; events, views and orders name the item by it.</summary>
    public ulong GoodsIndex => _goodsIndex;
    public override ulong EntityId => _goodsIndex;

    public int GoodsId => GetIntProperty(GoodsPropertyType.GoodsId);
    public GoodsTypeDef GoodsType => (GoodsTypeDef)GetIntProperty(GoodsPropertyType.GoodType);

    public Vector2 TileOrigin => TilesUtils.GetTileOrigin(Location);
    public Vector2 TileCenter => TilesUtils.GetTileCenter(Location);

    public override EntityType GetEntityType() => EntityType.Goods;

    /// <summary>Returns the last goods index given out. New items count on from it.</summary>
    public static ulong GetStartIndex() => _indexGenerator.GetCurrentId();

    public static void SetStartIndex(ulong index) => _indexGenerator.SetCurrentId(index);

    public void SetGoodsDrop(IEnumerable<GoodsDropItem> items) => DropItems = new(items);

    public bool Interactive() => State == GoodsState.Normal;

    public bool Movable() => Interactive() && GetBooleanProperty(GoodsPropertyType.CanMove);

    public bool Removable() => Interactive() && GetBooleanProperty(GoodsPropertyType.CanRemove);

    public bool CanSell() => Interactive() && (ExchangeDropItems != null || ExchangeResourceRewards.Length > 0);

    /// <summary>The lock state is ignored, so an item under the fog can be mergeable.</summary>
    public bool Mergeable() => !HasDrops() && GetBooleanProperty(GoodsPropertyType.IsCompose);

    public IEnumerable<Cell> CalculateOccupiedPositions()
    {
        int size = GetIntProperty(GoodsPropertyType.Size);
        for (int i = 0; i < size; i++)
        for (int j = 0; j < size; j++)
            yield return new(Location.X + i, Location.Y + j);
    }

    public bool HasDrops() => DropItems is { } drops && !drops.IsEmpty();
}
