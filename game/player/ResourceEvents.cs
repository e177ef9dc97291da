using GameEngine;

namespace Hotfix.Game.Common.EventContexts;

internal static class ResourceEvents
{
    /// <summary>The amount has changed already; the counters on screen follow when what flies to them has arrived.</summary>
    public static async Task TellOfGain(ResourceType type, int newValue, int count, int delayMilliseconds, CancellationToken token)
    {
        if (delayMilliseconds > 0)
            await Wait.Milliseconds(delayMilliseconds, token);
        GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, new ResourceAddedEventContext(type, newValue, count));
    }
}
