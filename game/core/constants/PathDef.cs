/*
 * Collects the asset paths from which other code builds full asset names, as constants and as maps
 * keyed by scene id or album tab. Most constants end in a slash and take a file name directly, but
 * AudioDir and the folders in FogDirs and GoodsDirs do not, so a separator has to be added to
 * them. The maps have no fallback entry: reading a missing key through the indexer throws, so a
 * new scene or tab needs its own row.
 */
using Hotfix.Game.Modules;

namespace Hotfix.Common.Constant;

/// <summary>Asset folders.</summary>
public static class PathDef
{
    /// <summary>
    /// The final slash is required, because AlbumIconDic appends bare file names: "CommonIcon1.png"
    /// becomes "Assets/Bundles/UI/UICommon/Textures/CommonIcon1.png".
    /// </summary>
    public const string UICommonDir = "Assets/Bundles/UI/UICommon/Textures/";
    /// <summary>
    /// The parent of UICommonDir and of the coin, hero, shop and ViceIsland folders below, each of
    /// which spells out its whole path, so a move must be repeated in all of them.
    /// </summary>
    public const string UICommonRootDir = "Assets/Bundles/UI/UICommon/";
    public const string SceneDir = "Assets/Bundles/Scenes/";
    /// <summary>
    /// Has no final slash; AudioUtils joins it to the path in a table row with PathUtils.Combine.
    /// </summary>
    public const string AudioDir = "Assets/Bundles/Audio";
    public const string GoodsObjectDir = "Assets/Bundles/Objects/Goods/Prefabs/";
    /// <summary>
    /// The parent of GoodsObjectDir and GoodsMaterialDir, and of the folders in GoodsDirs.
    /// </summary>
    public const string ObjectsDir = "Assets/Bundles/Objects/";
    public const string CoinsDir = "Assets/Bundles/UI/UICommon/Coins/Texures/";
    public const string PopupDir = "Assets/Bundles/UI/UIView/Popup/Textures/";
    public const string ActivityDir = "Assets/Bundles/UI/UIView/Activity/Textures/";
    /// <summary>
    /// The prefix for the file names in GoodsDef.GoodsMaterials, such as "GoodsMaterialLocked.mat".
    /// </summary>
    public const string GoodsMaterialDir = "Assets/Bundles/Objects/Goods/Materials/";
    public const string NpcDir = "Assets/Bundles/UI/UICommon/Npc/";
    public const string RecipeMaterialDir = "Assets/Bundles/UI/UIView/Order/Materials/";
    public const string SettingSpriteDir = "Assets/Bundles/UI/UIView/Setting/Textures/";
    public const string RechargeShopSpriteDir = "Assets/Bundles/UI/UIView/RechargeShop/Textures/";
    public const string ManualShopSpriteDir = "Assets/Bundles/UI/UIView/ManualShop/Textures/";
    /// <summary>
    /// A subfolder of ActivityDir, so a picture in one is not found through the other.
    /// </summary>
    public const string ActivitySpriteDir = "Assets/Bundles/UI/UIView/Activity/Textures/Main/";
    public const string ActivityContentPrefabDir = "Assets/Bundles/UI/UIView/Activity/ActivityContent/Prefabs/";
    public const string TimeLimitGiftPrefabDir = "Assets/Bundles/UI/UIView/TimeLimitGift/Prefabs/";
    public const string TimeLimitGiftSpriteDir = "Assets/Bundles/UI/UIView/TimeLimitGift/Textures/";
    /// <summary>
    /// Lies under UICommon, unlike the folders of RechargeShop and ManualShop, which lie under
    /// UIView.
    /// </summary>
    public const string ShopSpriteDir = "Assets/Bundles/UI/UICommon/Shop/Textures/";
    public const string PlotCharacterPrefabDir = "Assets/Bundles/UI/UIView/Plot/Prefabs/PlotCharacters/";
    public const string ViceIsLandDir = "Assets/Bundles/UI/UICommon/ViceIsland/";
    public const string BuyLandSpriteDir = "Assets/Bundles/UI/UIView/BuyLandGift/Textures/";
    /// <summary>
    /// A complete path to one material, not a folder, so nothing may be appended to it.
    /// </summary>
    public const string DefaultGrayIconMaterialPath = "Assets/Bundles/UI/UICommon/ItemIcon/Materials/DefaultGrayIconMaterial.mat";

    /// <summary>The folder of the fog pictures, by scene id.</summary>
    public static readonly IReadOnlyDictionary<int, string> FogDirs = new Dictionary<int, string>
    {
        [SceneDef.MainSceneId] = "Assets/Bundles/Scenes/Home/Textures",
        [SceneDef.MysterySceneId] = "Assets/Bundles/Scenes/Island1/Textures",
        [SceneDef.PirateIslandId] = "Assets/Bundles/Scenes/Island4/Textures",
        [SceneDef.MythicalIsland] = "Assets/Bundles/Scenes/Island5/Textures",
    };

    /// <summary>The folder of the item pictures, by scene id.</summary>
    public static readonly IReadOnlyDictionary<int, string> GoodsDirs = new Dictionary<int, string>
    {
        [SceneDef.MainSceneId] = "Assets/Bundles/Objects/Goods1/Textures",
        [SceneDef.MysterySceneId] = "Assets/Bundles/Objects/Goods2/Textures",
        [SceneDef.PirateIslandId] = "Assets/Bundles/Objects/Goods4/Textures",
        [SceneDef.MythicalIsland] = "Assets/Bundles/Objects/Goods5/Textures",
    };

    /// <summary>The icon of each album tab.</summary>
    public static readonly IReadOnlyDictionary<PhotoAlbumModule.PhotoAlbumType, string> AlbumIconDic = new Dictionary<
        PhotoAlbumModule.PhotoAlbumType,
        string
    >
    {
        [PhotoAlbumModule.PhotoAlbumType.None] = UICommonDir + "CommonIcon7.png",
        [PhotoAlbumModule.PhotoAlbumType.Npc] = UICommonDir + "CommonIcon1.png",
        [PhotoAlbumModule.PhotoAlbumType.Building] = UICommonDir + "CommonIcon2.png",
        [PhotoAlbumModule.PhotoAlbumType.Crops] = UICommonDir + "CommonIcon3.png",
        [PhotoAlbumModule.PhotoAlbumType.ResourceTree] = UICommonDir + "CommonIcon4.png",
        [PhotoAlbumModule.PhotoAlbumType.TreasureChest] = UICommonDir + "CommonIcon5.png",
        [PhotoAlbumModule.PhotoAlbumType.Currencies] = UICommonDir + "CommonIcon6.png",
        [PhotoAlbumModule.PhotoAlbumType.Activity] = UICommonDir + "CommonIcon7.png",
        [PhotoAlbumModule.PhotoAlbumType.ViceIslandCommon] = UICommonDir + "CopyIcon1.2.png",
        [PhotoAlbumModule.PhotoAlbumType.ViceIslandGeneral] = UICommonDir + "CopyIcon2.2.png",
        [PhotoAlbumModule.PhotoAlbumType.ViceIslandPrecious] = UICommonDir + "CopyIcon3.2.png",
        [PhotoAlbumModule.PhotoAlbumType.ActBuilding] = UICommonDir + "CommonIcon2.png",
        [PhotoAlbumModule.PhotoAlbumType.ActBox] = UICommonDir + "CommonIcon5.png",
    };
}
