using Game.Constant;
using Hotfix.Engine.Base.Components;
using Ostrel.Core.Events;

namespace Tests.Game.Player;

/// <summary>Records events and their payloads in order.</summary>
internal static class Heard
{
    public static List<string> Of(params EventIdDef[] events)
    {
        var heard = new List<string>();
        foreach (var id in events)
            GameEvents.Dispatcher.AddEventListener((IEvent e) => heard.Add($"{id} {Tell(e.GetContext())}".TrimEnd()), (int)id);
        return heard;
    }

    private static string Tell(object? context) =>
        context switch
        {
            Hotfix.Game.Common.EventContexts.ResourceAddedEventContext gain => $"{gain.ResourceType} {gain.NewValue} (+{gain.DeltaValue})",
            Hotfix.Game.Common.EventContexts.ResourceConsumedEventContext loss =>
                $"{loss.ResourceType} {loss.NewValue} (-{loss.DeltaValue})",
            Hotfix.Game.Modules.Area area => $"{area.Id}",
            _ => $"{context}",
        };
}
