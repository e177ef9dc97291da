namespace Hotfix.Common.Constant;

public enum ManualShopItemStateType
{
    LevelLocked,

    /// <summary>Sold out or used; the only state that the screens look at.</summary>
    OverLocked,
    Normal,
}
