namespace Hotfix.Game.Modules;

/// <summary>Counts the unclaimed rewards on this tab of the album.</summary>
public sealed class BadgePhotoAlbumTabTrigger(BadgeTreeNode node, object? context) : BadgeTrigger(node, context)
{
    private int TypeId => GetContext<int>();

    protected override EventIdDef[] GetInterestEvents() => [EventIdDef.HandBookStateChange, EventIdDef.AfterEnterScene];

    protected override int GetValue() => GetModule<PhotoAlbumModule>().GetCurrentNotRecvCount(TypeId);
}
