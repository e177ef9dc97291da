using System.Diagnostics.CodeAnalysis;

namespace Hotfix.Engine.Base.Components;

public static class EventContextExtensions
{
    /// <summary>
    /// Reads the event's payload. Logs an error and returns false when it has another type; <see cref="EventIdDef"/> names the right one.
    /// </summary>
    public static bool TryGetContext<T>(this IEvent e, [NotNullWhen(true)] out T? context)
    {
        if (e.GetContext() is T found)
        {
            context = found;
            return true;
        }
        string actual = e.GetContext()?.GetType().Name ?? "nothing";
        Logger.Error(
            LogTagDef.Game,
            "Event {0} carries {1}, but its handler expects {2}",
            (EventIdDef)e.GetEventID(),
            actual,
            typeof(T).Name
        );
        context = default;
        return false;
    }
}
