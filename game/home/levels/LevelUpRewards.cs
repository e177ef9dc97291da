using GameEngine;
using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Home;

/// <summary>
/// The rewards of an island's level-up. They are already paid, but the counters show the old amounts until the level-up dialog calls
/// <see cref="RefreshCounters"/>.
/// </summary>
internal sealed class LevelUpRewards
{
    private readonly Dictionary<ResourceType, int> _counts;
    private List<ResourceAddedEventContext> _pendingGains;

    public LevelUpRewards(int sceneId, int level, int oldLevel)
    {
        var player = HotfixApp.GetModule<PlayerModule>();
        _counts = LevelUtils.GetUpgradeReward(sceneId, level, oldLevel);
        _pendingGains = [];
        Add(ResourceType.Gold, player.Gold);
        Add(ResourceType.Diamond, player.Diamond);
        Add(ResourceType.Power, HotfixApp.GetModule<SceneModule>().CurrentPower);

        void Add(ResourceType type, int newValue)
        {
            if (GetCount(type) is > 0 and var count)
                _pendingGains.Add(new(type, newValue, count));
        }
    }

    public int GetCount(ResourceType type) => _counts.GetValueOrDefault(type);

    /// <summary>Lets icons of one kind fly from an object of the window to their counter.</summary>
    public void Fly(ResourceType type, Transform from, int mostIcons = int.MaxValue)
    {
        if (GetCount(type) is > 0 and var count)
            RewardFlight.Start(from, type, Math.Min(count, mostIcons));
    }

    /// <summary>Updates the counters on screen. Further calls do nothing.</summary>
    public void RefreshCounters()
    {
        var gains = _pendingGains;
        _pendingGains = [];
        foreach (var gain in gains)
            GameEvents.Dispatch(EventIdDef.ResourcesAddRefresh, gain);
    }
}
