using System.Numerics;

namespace Hotfix.Common.Constant;

/// <summary>How items look and where their popups stand.</summary>
public static class GoodsDef
{
    public const string AnimationNameAppear = "Appear";
    public const string AnimationNameDisappear = "Disappear";
    public const string AnimationNameClick = "Click";
    public const string AnimationNameGlow = "Glow";
    public const string AnimationNameRedGlow = "RedGlow";

    /// <summary>Milliseconds.</summary>
    public const int DefaultDelayRefreshTime = 1000;

    // From the left corner of the item's tile, in units of the interface.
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

    /// <summary>What collecting an item pays; others cannot be collected.</summary>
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
