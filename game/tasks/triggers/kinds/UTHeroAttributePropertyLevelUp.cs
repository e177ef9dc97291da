/*
 * Filters HeroAttributeLevelUp by property and by level; it is registered under the type
 * CookingLevelUp.
 */
namespace Hotfix.Game.Modules;

/// <summary>A team skill reaches a level.</summary>
[UniversalTriggerType(TriggerTypeDef.CookingLevelUp)]
public sealed class UTHeroAttributePropertyLevelUp(UTAHeroAttributePropertyLevelUp args, UniversalTriggerHandler handler)
    : UniversalTrigger<UTAHeroAttributePropertyLevelUp, UTRHeroAttributePropertyLevelUp>(args, handler)
{
    public override IReadOnlyList<EventIdDef> GetInterestEvents() => [EventIdDef.HeroAttributeLevelUp];

    /// <summary>
    /// Both filters must pass. The level filter sees only the new level; OldLevel is just reported,
    /// and the result does not say which property rose.
    /// </summary>
    protected override UTRHeroAttributePropertyLevelUp? OnHandleEvent(IEvent e) =>
        e.TryGetContext<(int Property, int Level, int OldLevel)>(out var change)
        && IsWanted(GetTypedArgs().HeroPropertyType, change.Property)
        && IsWanted(GetTypedArgs().PropertyLevel, change.Level)
            ? new(change.OldLevel, change.Level)
            : null;
}
