namespace Hotfix.Game.Modules;

/// <summary>The base of the trigger kinds, each of which has its own arguments and result.</summary>
public abstract class UniversalTrigger<TArgs, TResult>(TArgs args, UniversalTriggerHandler handler) : UniversalTrigger(handler)
    where TArgs : UniversalTriggerArgs
    where TResult : UniversalTriggerResult
{
    private TArgs? _args = args;
    private TResult? _result;

    /// <summary>A disposed trigger passes no event.</summary>
    public sealed override bool HandleEvent(IEvent e) => (_result = _args is null ? null : OnHandleEvent(e)) is not null;

    public sealed override UniversalTriggerResult? GetResult() => _result;

    public sealed override UniversalTriggerArgs? GetArgs() => _args;

    public TArgs GetTypedArgs() => _args ?? throw new ObjectDisposedException(GetType().Name);

    public sealed override void Dispose()
    {
        (_args, _result) = (null, null);
        GC.SuppressFinalize(this);
    }

    /// <summary>The condition: the result when the event passes, null otherwise.</summary>
    protected abstract TResult? OnHandleEvent(IEvent e);

    /// <summary>An argument of 0 matches any value.</summary>
    protected static bool IsWanted(int wanted, int value) => wanted == 0 || wanted == value;

    protected static T GetModule<T>()
        where T : ModuleBase => HotfixApp.GetModule<T>();
}
