using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Home;

/// <summary>
/// What an island gives for new levels. The player has it already; the counters still show the old amounts and follow when the window that
/// tells of it sends it there.
/// </summary>
internal sealed class LevelUpRewards
{
    private readonly Dictionary<ResourceType, int> _counts;
    private List<ResourceAddedEventContext> _untold;

    public LevelUpRewards(int sceneId, int level, int oldLevel)
    {
        var player = HotfixApp.GetModule<PlayerModule>();
        _counts = LevelUtils.GetUpgradeReward(sceneId, level, oldLevel);
        _untold = [];
        Add(ResourceType.Gold, player.Gold);
        Add(ResourceType.Diamond, player.Diamond);
        Add(ResourceType.Power, HotfixApp.GetModule<SceneModule>().CurrentPower);

        void Add(ResourceType type, int newValue)
        {
            if (GetCount(type) is > 0 and var count)
                _untold.Add(new(type, newValue, count));
        }
    }

    public int GetCount(ResourceType type) => _counts.GetValueOrDefault(type);

    /// <summary>Lets icons of one kind fly from an object of the window to their counter.</summary>
    public void Fly(ResourceType type, Transform from, int mostIcons = int.MaxValue)
    {
        if (GetCount(type) is > 0 and var count)
            GameEvents.Dispatch(
                EventIdDef.UIPlayEffect,
                new UIPlayEffectEventContext(from, 0) { ResourcesContexts = { new(type, Math.Min(count, mostIcons)) } }
            );
    }

    /// <summary>Counts the counters up, once.</summary>
    public void Tell()
    {
        var gains = _untold;
        _untold = [];
        foreach (var gain in gains)
            GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, gain);
    }
}
