using XlsxConvert.Auto.HandbookConf;

namespace Hotfix.Game.Modules;

/// <summary>A dot for each tab that the album has on any island.</summary>
public sealed class BTPhotoAlbumTabBuilder(BadgeTree tree) : BadgeTreeBuilder_Depth1(tree)
{
    protected override string GetParentBadgeId() => BadgeIdDef.PhotoAlbumWindowTab;

    protected override Type GetBadgeTriggerType() => typeof(BadgePhotoAlbumTabTrigger);

    protected override EventIdDef[] GetInterestEvents() => [];

    protected override IEnumerable<BadgeBuilderContext> GetBadgeContexts() =>
        ContextsOf(GameTables.All<HandbookConf_Scene_Record>().Select(row => row.Type));
}
