using System.Numerics;
using Hotfix.Game.Objects.Goods;

namespace Hotfix.Common.Constant;

/// <summary>Constants of item views: clip names, materials and popup offsets.</summary>
public static class GoodsDef
{
    public const string AnimationNameAppear = "Appear";
    public const string AnimationNameDisappear = "Disappear";
    public const string AnimationNameClick = "Click";
    public const string AnimationNameGlow = "Glow";
    public const string AnimationNameRedGlow = "RedGlow";

    /// <summary>The default delay of a view's refresh, in milliseconds.</summary>
    public const int DefaultDelayRefreshTime = 1000;

    // Offsets from the left corner of the item's tile, in UI units.
    public static readonly Vector2 PopupOffset = new(138.5f, 118);
    public static readonly Vector2 PopupOffsetHigh = new(138.5f, 168);
    public static readonly Vector2 CenterOffset = new(138.5f, 0);
    public static readonly Vector2 FourTilePopupOffset = new(277, 118);
    public static readonly Vector2 FourTileCenterOffset = new(277, -50);

    /// <summary>The same as <see cref="CenterOffset"/> in units of the board.</summary>
    public static readonly Vector2 CenterOffsetScene = new(1.385f, 0);

    /// <summary>Files below <see cref="PathDef.GoodsMaterialDir"/>.</summary>
    public static readonly IReadOnlyDictionary<GoodsMaterialType, string> GoodsMaterials = new Dictionary<GoodsMaterialType, string>
    {
        [GoodsMaterialType.Normal] = "GoodsMaterialNormal.mat",
        [GoodsMaterialType.Locked] = "GoodsMaterialLocked.mat",
        [GoodsMaterialType.Unactivated] = "GoodsMaterialUnactivated.mat",
        [GoodsMaterialType.NotBuilt] = "GoodsMaterialNotBuilt.mat",
    };

    /// <summary>A content type without an entry here is shown as a plain picture.</summary>
    public static readonly IReadOnlyDictionary<GoodsContentType, Type> GoodsContentTypeMap = new Dictionary<GoodsContentType, Type>
    {
        [GoodsContentType.Image] = typeof(ImageContent),
        [GoodsContentType.Skeleton] = typeof(SkeletonContent),
        [GoodsContentType.Empty] = typeof(EmptyContent),
    };

    /// <summary>The resource that collecting an item pays. Other goods types cannot be collected.</summary>
    public static readonly IReadOnlyDictionary<GoodsTypeDef, ResourceType> GoodsTypeToResourceType = new Dictionary<
        GoodsTypeDef,
        ResourceType
    >
    {
        [GoodsTypeDef.MagicWand] = ResourceType.Key,
        [GoodsTypeDef.GoldCoin] = ResourceType.Gold,
        [GoodsTypeDef.Diamond] = ResourceType.Diamond,
        [GoodsTypeDef.Power] = ResourceType.Power,
    };
}
