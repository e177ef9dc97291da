namespace Hotfix.Game.Modules;

/// <summary>
/// A kind of trigger: the events that it listens to, and a test that returns a result when an event passes and null otherwise.
/// </summary>
internal sealed record TriggerKind(
    Type ArgsType,
    IReadOnlyList<EventIdDef> Events,
    Func<IEvent, UniversalTriggerArgs, UniversalTriggerResult?> Test
);
