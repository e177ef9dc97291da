namespace Hotfix.Game.Modules;

/// <summary>A condition on events and what is to happen when it holds. Triggers never count progress; their handlers do.</summary>
public abstract class UniversalTrigger(UniversalTriggerHandler handler) : IUniversalTrigger, IUniversalTriggerEventHandler
{
    /// <summary>On a fired copy, the registered trigger that it was copied from.</summary>
    internal UniversalTrigger? Registered { get; private set; }

    public abstract IReadOnlyList<EventIdDef> GetInterestEvents();

    public abstract bool HandleEvent(IEvent e);

    public abstract UniversalTriggerResult? GetResult();

    public abstract UniversalTriggerArgs? GetArgs();

    public abstract void Dispose();

    public T? GetResult<T>()
        where T : UniversalTriggerResult => GetResult() as T;

    public T? GetArgs<T>()
        where T : UniversalTriggerArgs => GetArgs() as T;

    public UniversalTriggerHandler GetHandler() => handler;

    public int GetPriority() => (int)handler.GetPriority();

    /// <summary>Runs the handler.</summary>
    public Task HandlerTrigger(CancellationToken token) => handler.Invoke(this, token);

    public UniversalTrigger Clone()
    {
        var copy = (UniversalTrigger)MemberwiseClone();
        copy.Registered = Registered ?? this;
        return copy;
    }

    public string Dump() =>
        $"[Type: {GetType().Name}, Priority: {handler.GetPriority()}, Args: {GetArgs()}, Result: {GetResult()}, Handler: {handler}]";

    public override string ToString() => Dump();
}
