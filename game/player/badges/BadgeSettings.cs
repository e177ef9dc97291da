/*
 * Configures how BadgeModule builds its badges. The parent links are applied when the module
 * creates its tree, and the trigger and builder classes are instantiated at each login. Since a
 * parent shows the sum of its children, HomeMailButton shows 1 when MailWindow is 1.
 */
using Hotfix.Game.Modules;

namespace Hotfix.Common.Constant;

/// <summary>
/// A trigger's badge needs a node before login, from the module's fixed list or from the parent
/// links; otherwise creating the trigger throws. Classes must derive from BadgeTrigger or
/// BadgeTreeBuilder respectively.
/// </summary>
public static class BadgeSettings
{
    /// <summary>The child badges of each parent badge.</summary>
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

    /// <summary>The trigger class of each fixed badge.</summary>
    public static readonly IReadOnlyDictionary<string, Type> BadgeTriggerConfig = new Dictionary<string, Type>
    {
        [BadgeIdDef.MailWindow] = typeof(BadgeMailListItemTrigger),
        [BadgeIdDef.ActionShopWindow] = typeof(BadgeActionShopTrigger),
        [BadgeIdDef.HeroWindow] = typeof(BadgeHeroListItemTrigger),
        [BadgeIdDef.HomeAdPowerIcon] = typeof(BadgeAdPowerTrigger),
    };

    /// <summary>The builders that add and remove the badges of list entries.</summary>
    public static readonly IReadOnlyList<Type> BadgeTreeBuilderConfig =
    [
        typeof(BTPhotoAlbumTabBuilder),
        typeof(BTShopTabBuilder),
        typeof(BTOrderListItemBuilder),
        typeof(BTActivityWindowBuilder),
        typeof(BTTitleTabBuilder),
        typeof(BTGotoTabBuilder),
    ];
}
