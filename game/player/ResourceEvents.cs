using GameEngine;

namespace Hotfix.Game.Common.EventContexts;

internal static class ResourceEvents
{
    /// <summary>Announces a gain that was already added. The delay lets the counters on screen wait for the flying icons.</summary>
    public static async Task DispatchGain(ResourceType type, int newValue, int count, int delayMilliseconds, CancellationToken token)
    {
        if (delayMilliseconds > 0)
            await Wait.Milliseconds(delayMilliseconds, token);
        GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, new ResourceAddedEventContext(type, newValue, count));
    }
}
