namespace Hotfix.Game.Modules;

/// <summary>A kind of trigger: the events that it hears, and the test that an event has to pass. A result means that it did.</summary>
internal sealed record TriggerKind(
    Type ArgsType,
    IReadOnlyList<EventIdDef> Events,
    Func<IEvent, UniversalTriggerArgs, UniversalTriggerResult?> Test
);
