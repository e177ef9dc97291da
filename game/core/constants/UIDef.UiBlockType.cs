namespace Hotfix.Common.Constant;

public static partial class UIDef
{
    /// <summary>Buttons and features that are locked at first. From 201 on they belong to the second island.</summary>
    public enum UiBlockType
    {
        MagicUi = 101,
        WorkerUi = 102,
        PowerUi = 103,
        OrderUi = 104,
        CollectionUi = 105,
        ShopUi = 106,
        GotoUi = 107,
        ShovelUi = 108,
        TaskUi = 109,
        HeroUi = 110,
        ButtonContent = 111,
        ButtonFriend = 112,
        ButtonAd = 114,
        AdBottle = 115,
        ButtonNoAds = 116,
        GameTask = 117,
        MysteryCollectionUi = 201,
        MysteryShopUi = 202,
        MysteryShovelUi = 203,
        MysteryFriend = 204,
        MysteryMaintain = 205,
    }
}
