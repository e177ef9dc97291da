/*
 * Names the badges by string ids, which BadgeSettings links into a tree of buttons and the dots
 * below them. Apart from None, each constant's value equals its name, and the values must stay
 * distinct because ids are compared as text.
 */
namespace Hotfix.Common.Constant;

/// <summary>The ids of the badges (red dots). The badge of a list entry appends "_" and the entry's id.</summary>
public static class BadgeIdDef
{
    public const string None = "";
    public const string Root = "Root";
    public const string HomeMailButton = "HomeMailButton";
    public const string HomeOrderButton = "HomeOrderButton";
    public const string HomeShopButton = "HomeShopButton";
    public const string HomePhotoAlbumButton = "HomePhotoAlbumButton";
    public const string HomeActionButton = "HomeActionButton";
    public const string HomeTitleButton = "HomeTitleButton";
    public const string HomeGotoButton = "HomeGotoButton";
    public const string HomeAdPowerIcon = "HomeAdPowerIcon";
    public const string MailWindow = "MailWindow";
    public const string PhotoAlbumWindowTab = "PhotoAlbumWindowTab";
    public const string ShopWindowTab = "ShopWindowTab";
    public const string OrderListItem = "OrderListItem";
    public const string ActionShopWindow = "ActionShopWindow";
    public const string ActivityWindow = "ActivityWindow";
    public const string TitleListItem = "TitleListItem";
    public const string HeroWindow = "HeroWindow";
    public const string GotoListItem = "GotoListItem";

    /// <summary>
    /// Rejects null, an empty id and Root. The id is not looked up among the constants, so the
    /// badge of a list entry, such as "OrderListItem_12", passes.
    /// </summary>
    public static bool IsValid(string? value) => !string.IsNullOrEmpty(value) && value != Root;
}
