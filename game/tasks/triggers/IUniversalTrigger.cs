namespace Hotfix.Game.Modules;

/// <summary>A registered trigger or, in a handler, one that has fired.</summary>
public interface IUniversalTrigger : IDisposable
{
    UniversalTriggerResult? GetResult();

    UniversalTriggerArgs? GetArgs();

    /// <summary>The result of the event that fired the trigger; null when it is of another type.</summary>
    T? GetResult<T>()
        where T : UniversalTriggerResult;

    /// <summary>What the trigger was registered with; null when it is of another type.</summary>
    T? GetArgs<T>()
        where T : UniversalTriggerArgs;

    /// <summary>Describes the trigger in one line for logs and the debug screen.</summary>
    string Dump();
}
