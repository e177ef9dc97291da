using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Popup;

public static class RewardFlight
{
    /// <summary>Icons of a resource fly from a part of a window to their counter. Nothing is paid by this.</summary>
    /// <param name="delay">Milliseconds.</param>
    public static void Start(Transform from, ResourceType type, int count, int delay = 0) =>
        GameEvents.Dispatch(
            EventIdDef.UIPlayEffect,
            new UIPlayEffectEventContext(from, delay) { ResourcesContexts = { new(type, count) } }
        );
}
