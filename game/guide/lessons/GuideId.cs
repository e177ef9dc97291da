namespace Hotfix.Common.Constant;

/// <summary>The names under which screens register the elements that lessons can point at.</summary>
public static class GuideId
{
    /// <summary>Followed by the id of the task.</summary>
    public const string TaskItem = "TaskItem";
    public const string TaskFindButton = "TaskFindButton";
    public const string ButtonShop = "ButtonShop";
    public const string TabButtonSpecial = "TabButtonSpecial";
    public const string ButtonHero = "ButtonHero";
    public const string ButtonOrder = "ButtonOrder";
    public const string ButtonAddExp = "ButtonHeroAddExp";
    public const string ExpItemFirst = "ExpItemFirst";
    public const string CloseLevelButton = "CloseLevelButton";

    /// <summary>Followed by an index.</summary>
    public const string ShopItemButton = "ShopItemButton_";
    public const string HeroLevelUpCloseButton = "HeroLevelUpCloseButton";
    public const string HeroTipsButton = "HeroTipsButton";
    public const string HeroTipsRule = "HeroTipsRule";
    public const string HeroAttributeContent = "HeroAttributeContent";
    public const string HomeGoToButton = "HomeGoToButton";

    /// <summary>Followed by an index.</summary>
    public const string SceneItemGoToButton = "SceneItemGoToButton_";
    public const string OpenBoxButton = "OpenBoxButton";
    public const string IsLandShopButton = "IsLandShopButton";
    public const string MaintainButton = "MaintainButton";

    /// <summary>The button on the fog of the next area, once there is enough light for it.</summary>
    public const string LightUpButton = "LightUpButton";
}
