namespace Hotfix.Engine.Base.Components;

/// <summary>How the game logic tells of something. Whoever wants to hear marks a method with <see cref="EventAttribute"/>.</summary>
public static class GameEvents
{
    public static IEventDispatcher Dispatcher => GameApp.Instance().GetEventDispatcher();

    /// <summary>All listeners have run when it returns.</summary>
    public static void Dispatch(EventIdDef eventId, object? context = null) => Dispatcher.DispatchEvent((int)eventId, context);
}
