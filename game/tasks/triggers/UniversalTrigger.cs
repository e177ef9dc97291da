namespace Hotfix.Game.Modules;

/// <summary>A condition on events and what is to happen when it holds.</summary>
internal sealed class UniversalTrigger(TriggerTypeDef type, TriggerKind kind, UniversalTriggerArgs args, UniversalTriggerHandler handler)
    : IUniversalTrigger
{
    private UniversalTriggerArgs? _args = args;
    private UniversalTriggerResult? _result;

    public IReadOnlyList<EventIdDef> Events => kind.Events;
    public UniversalTriggerHandler Handler => handler;

    /// <summary>On a fired copy, the registered trigger that it was copied from.</summary>
    public UniversalTrigger? Registered { get; private init; }

    public UniversalTriggerResult? GetResult() => _result;

    public UniversalTriggerArgs? GetArgs() => _args;

    public T? GetResult<T>()
        where T : UniversalTriggerResult => _result as T;

    public T? GetArgs<T>()
        where T : UniversalTriggerArgs => _args as T;

    /// <summary>
    /// Returns a copy that holds this event's result, so that later events do not overwrite it; null when the event does not pass.
    /// </summary>
    public UniversalTrigger? Test(IEvent e)
    {
        _result = _args is null ? null : kind.Test(e, _args);
        return _result is null ? null : new(type, kind, _args!, handler) { _result = _result, Registered = this };
    }

    public string Dump() => $"[Type: UT{type}, Priority: {handler.GetPriority()}, Args: {_args}, Result: {_result}, Handler: {handler}]";

    public override string ToString() => Dump();

    public void Dispose() => (_args, _result) = (null, null);
}
