namespace Hotfix.Game.Modules;

/// <summary>Everything needed to register a trigger.</summary>
public readonly record struct UniversalTriggerContext(
    TriggerTypeDef TriggerType,
    UniversalTriggerArgs TriggerArgs,
    UniversalTriggerHandler Handler
);
