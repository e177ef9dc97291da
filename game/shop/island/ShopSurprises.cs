namespace Hotfix.Game.Modules;

/// <summary>The shop's random offers ("surprises"). Each is the third level of an album chain that the player has discovered.</summary>
public static class ShopSurprises
{
    private const int SurpriseIndex = 2;

    private static PhotoAlbumModule Album => HotfixApp.GetModule<PhotoAlbumModule>();

    public static bool IsUndiscovered(int goodsId) => Album.HasState(goodsId, PhotoAlbumModule.State.UnClaimable);

    /// <summary>Draws goods from an album tab; 0 when the player has discovered no candidate.</summary>
    public static int RandomGoodsId(int albumType)
    {
        var candidates = EntriesOf(albumType)
            .Select(id => Album.GetGoodsList(id).ElementAtOrDefault(SurpriseIndex))
            .Where(Album.IsMet)
            .ToList();
        return candidates.Count > 0 ? candidates[RandomUtils.Range(0, candidates.Count)] : 0;
    }

    /// <summary>The text id of the chain's name.</summary>
    public static string GetPhotoAlbumTitle(int albumType, int goodsId)
    {
        foreach (int id in EntriesOf(albumType))
            if (Album.GetGoodsList(id).Contains(goodsId) && Album.GetHandBookInfo(id) is { } entry)
                return entry.Name;
        Logger.Warning(LogTagDef.Game, "ShopModule cannot find PhotoAlbumTitle! GoodsId is {0}", goodsId);
        return "";
    }

    private static IEnumerable<int> EntriesOf(int albumType) =>
        Album.GetHandBookInScene().Where(row => row.Type == albumType).Select(row => row.Id);
}
