namespace Hotfix.Engine.Base.Components;

/// <summary>Dispatches the game's events. Handlers subscribe with <see cref="EventAttribute"/>.</summary>
public static class GameEvents
{
    public static IEventDispatcher Dispatcher => GameApp.Instance().GetEventDispatcher();

    /// <summary>Runs all listeners before it returns.</summary>
    public static void Dispatch(EventIdDef eventId, object? context = null) => Dispatcher.DispatchEvent((int)eventId, context);
}
