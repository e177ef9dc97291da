using Game.Constant;
using Hotfix.Engine.Base.Components;

namespace Tests;

/// <summary>Records all events and their payloads until the game is closed or restarted.</summary>
public sealed class EventRecorder : List<(int Id, object? Context)>
{
    public EventRecorder()
    {
        foreach (int id in Enum.GetValues<EventIdDef>().Cast<int>().Union(Enum.GetValues<SysEventIdDef>().Cast<int>()))
            GameEvents.Dispatcher.AddEventListener(e => Add((id, e.GetContext())), id);
    }

    public IEnumerable<T> Of<T>(EventIdDef id) => this.Where(e => e.Id == (int)id).Select(e => (T)e.Context!);
}
