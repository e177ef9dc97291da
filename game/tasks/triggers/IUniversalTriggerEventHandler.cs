namespace Hotfix.Game.Modules;

/// <summary>A trigger as the module's event lists see it.</summary>
public interface IUniversalTriggerEventHandler
{
    /// <summary>Tests the condition on an event and keeps the result. True when the event passes.</summary>
    bool HandleEvent(IEvent e);

    /// <summary>Higher runs first.</summary>
    int GetPriority();

    /// <summary>A copy that keeps the current result, so that later events do not overwrite it.</summary>
    UniversalTrigger Clone();
}
