namespace Hotfix.Common.Constant;

/// <summary>What a kind of goods is for. The goods table holds these numbers.</summary>
public enum GoodsTypeDef
{
    CharacterComposite = 1,
    Build = 2,
    Castle = 3,

    /// <summary>A crop.</summary>
    FruitTrees = 4,
    Material = 5,
    ResourcesTree = 6,
    Potted = 7,
    TreasureBox = 8,

    /// <summary>Light, the key to new areas.</summary>
    MagicWand = 9,
    GoldCoin = 10,
    Diamond = 11,

    /// <summary>Merges with anything.</summary>
    UniversalCrystal = 12,
    Craftsman = 13,
    Ore = 14,

    /// <summary>A dish of a finished order.</summary>
    CookBook = 15,
    SeedsPackage = 16,

    /// <summary>A building site.</summary>
    GrayBuilding = 17,

    /// <summary>A mine that is built anew.</summary>
    MineralResBuilding = 18,
    Foundation = 19,
    Character = 20,
    ExpBook = 21,
    Exhibition = 24,
    ExhibitionActiveGoods = 25,
    MaintainItem = 26,
    UnlimitedPower = 27,
    UniversalCrystalParts = 28,
    Power = 29,
    Advertise = 30,
    CastleExp = 31,
    Empty = 99,
}
