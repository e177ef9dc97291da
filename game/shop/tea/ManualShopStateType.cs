namespace Hotfix.Common.Constant;

public enum ManualShopStateType
{
    /// <summary>The free gift has not been taken yet.</summary>
    Novice,
    Normal,
}
