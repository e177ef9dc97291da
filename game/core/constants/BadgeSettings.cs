/*
 * Links the badge of a home button to the badges below it, so that a dot on MailWindow, for
 * example, also lights HomeMailButton. A badge without an entry, such as HomeAdPowerIcon, has no
 * children here.
 */
namespace Hotfix.Common.Constant;

public static class BadgeSettings
{
    /// <summary>Which dots light up the dot of a button.</summary>
    public static readonly IReadOnlyDictionary<string, string[]> BadgeTreeConfig = new Dictionary<string, string[]>
    {
        [BadgeIdDef.HomeMailButton] = [BadgeIdDef.MailWindow],
        [BadgeIdDef.HomePhotoAlbumButton] = [BadgeIdDef.PhotoAlbumWindowTab],
        [BadgeIdDef.HomeOrderButton] = [BadgeIdDef.OrderListItem],
        [BadgeIdDef.HomeShopButton] = [BadgeIdDef.ShopWindowTab],
        [BadgeIdDef.HomeActionButton] = [BadgeIdDef.ActionShopWindow],
        [BadgeIdDef.HomeTitleButton] = [BadgeIdDef.TitleListItem],
        [BadgeIdDef.HomeGotoButton] = [BadgeIdDef.GotoListItem],
    };
}
