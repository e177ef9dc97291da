namespace Hotfix.Game.Modules;

/// <summary>An empty album yet.</summary>
public sealed class PhotoAlbumModule : ModuleBase
{
    public enum PhotoAlbumType
    {
        None = 0,
        Npc = 1,
        Building = 2,
        Crops = 3,
        ResourceTree = 4,
        TreasureChest = 5,
        Currencies = 6,
        Activity = 7,
        ViceIslandCommon = 8,
        ViceIslandGeneral = 9,
        ViceIslandPrecious = 10,
        ActBuilding = 11,
        ActBox = 12,
    }

    /// <summary>-1 for goods that have no page.</summary>
    public int TryGetState(int goodsId) => -1;

    public void SetState(int goodsId, int state) { }

    /// <summary>The goods of one chain; none for goods that have no page.</summary>
    public List<int>? FindGoodsIdList(int goodsId) => null;
}
