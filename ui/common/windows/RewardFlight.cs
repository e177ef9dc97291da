using GameEngine;

namespace Hotfix.Game.UI.Common.Windows;

public static class RewardFlight
{
    /// <summary>Flies icons of a resource from a part of a window to their counter. This is only the effect; it grants nothing.</summary>
    /// <param name="delay">The delay in milliseconds.</param>
    public static void Start(Transform from, ResourceType type, int count, int delay = 0) =>
        GameEvents.Dispatch(
            EventIdDef.UIPlayEffect,
            new UIPlayEffectEventContext(from, delay) { ResourcesContexts = { new(type, count) } }
        );
}
