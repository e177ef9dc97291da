/*
 * Holds the player's gold and diamonds, which both start at 0 whatever context is passed in.
 */
namespace Hotfix.Game.Entities;

public sealed class PlayerEntity : EntityBase
{
    public override EntityType GetEntityType() => EntityType.Player;

    public override bool InitializeProperties(object? context)
    {
        SetIntProperty(PlayerPropertyType.Gold, 0);
        SetIntProperty(PlayerPropertyType.Diamond, 0);
        return true;
    }
}
