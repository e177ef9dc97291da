using XlsxConvert.Auto.HandbookConf;

namespace Hotfix.Game.Modules;

/// <summary>Builds a badge for each tab that the album has in any scene.</summary>
public sealed class BTPhotoAlbumTabBuilder(BadgeTree tree) : BadgeTreeBuilder_Depth1(tree)
{
    protected override string GetParentBadgeId() => BadgeIdDef.PhotoAlbumWindowTab;

    protected override Type GetBadgeTriggerType() => typeof(BadgePhotoAlbumTabTrigger);

    protected override EventIdDef[] GetInterestEvents() => [];

    protected override IEnumerable<BadgeBuilderContext> GetBadgeContexts() =>
        ContextsOf(GameTables.All<HandbookConf_Scene_Record>().Select(row => row.Type));
}
