namespace Hotfix.Game.Modules;

/// <summary>What the shop asks the album: a surprise is the third level of a chain that the player has discovered.</summary>
public static class ShopSurprises
{
    public static bool IsUndiscovered(int goodsId) => HotfixApp.GetModule<PhotoAlbumModule>().TryGetState(goodsId) == 2;

    public static PhotoAlbumModule.PhotoAlbumType GetAlbumType(int goodsId) => default;

    public static int RandomGoodsId(int albumType) => 0;

    public static string GetPhotoAlbumTitle(int albumType, int goodsId) => "";
}
