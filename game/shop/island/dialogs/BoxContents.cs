/*
 * Lists the goods that a box or bag can show, grouped by album type in the enum's order. Of
 * collects them from the ids written in the box's row and from its drop keys for characters, crops
 * and island goods. Each source passes through AddGoodsIdByAlbumType, which creates groups on
 * demand, so a type without goods has no entry.
 */
using System.Globalization;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.ResourcesConf;
using AlbumType = Hotfix.Game.Modules.PhotoAlbumModule.PhotoAlbumType;

namespace Hotfix.Game.UI.Shop;

/// <summary>What a box or bag may hold for this player, sorted as in the album.</summary>
public static class BoxContents
{
    /// <summary>Goods without a box row are listed as their own content.</summary>
    public static SortedDictionary<AlbumType, List<int>> Of(int boxId)
    {
        var groups = new SortedDictionary<AlbumType, List<int>>();
        var board = HotfixApp.GetModule<GoodsModule>();
        // Without a row, the id becomes the text to read: 1234 gives Show "1234", which ReadShown
        // turns back into the single id 1234.
        if (!GameTables.Reader.TryGetRecord<ResourcesConf_Box_Record>("BoxId", boxId, out var box))
            box = new() { BoxId = boxId, Show = boxId.ToString(CultureInfo.InvariantCulture) };
        foreach (int goodsId in Current(ReadShown(box)))
            AddGoodsIdByAlbumType(HotfixApp.GetModule<PhotoAlbumModule>().GetAlbumType(goodsId), [goodsId]);

        var source = GoodsUtils.GetGoodsType(boxId) == GoodsTypeDef.TreasureBox ? DropSourceType.Box : DropSourceType.CropsPackage;
        // Characters are the one source added with repeats, so an id drawn twice is listed twice.
        if (box.HeroReward > 0)
            AddGoodsIdByAlbumType(AlbumType.Npc, DropUtils.GetCharacterShowDropIds(source, box.HeroReward), repeats: true);
        if (box.CropsReward > 0)
            AddGoodsIdByAlbumType(AlbumType.Crops, Current(DropUtils.GetCropShowItems(source, box.CropsReward)));
        (int Key, AlbumType Type)[] wonders =
        [
            (box.SubIsland, AlbumType.ViceIslandCommon),
            (box.SubIsland1, AlbumType.ViceIslandGeneral),
            (box.SubIsland2, AlbumType.ViceIslandPrecious),
        ];
        foreach (var (key, type) in wonders.Where(drop => drop.Key > 0))
            AddGoodsIdByAlbumType(type, DropUtils.GetSubIsLandShowItems(source, key));
        return groups;

        // Replaces an outdated crop with its successor before the duplicate check, so that two ids
        // with the same successor are listed once.
        IEnumerable<int> Current(IEnumerable<int> goodsIds) =>
            goodsIds.Select(id => board.NeedChangeIdByCrop(id, out int successor) ? successor : id);

        void AddGoodsIdByAlbumType(AlbumType type, IEnumerable<int> goodsIds, bool repeats = false)
        {
            // TryAdd succeeds only for a new group, whose first id needs no check. The ids 7, 7
            // give one entry, or two with repeats.
            foreach (int goodsId in goodsIds)
                if (groups.TryAdd(type, []) || repeats || !groups[type].Contains(goodsId))
                    groups[type].Add(goodsId);
        }
    }

    /// <summary>
    /// Reads ids separated by underscores and ignores empty pieces. An unreadable piece is logged
    /// and ends the list, but the ids before it stay: "12_x_15" yields only 12.
    /// </summary>
    private static IEnumerable<int> ReadShown(ResourcesConf_Box_Record box)
    {
        foreach (string part in box.Show.Split('_', StringSplitOptions.RemoveEmptyEntries))
        {
            if (TableNumber.Whole(part) is not { } goodsId)
            {
                Logger.Error(LogTagDef.View, "Shop Box Reward Show config error,RewardItemId：{0} Show:{1}", box.BoxId, box.Show);
                yield break;
            }
            yield return goodsId;
        }
    }
}
