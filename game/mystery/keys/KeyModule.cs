using System.Numerics;
using Clientproto;
using Hotfix.Game.Modules.Keys;

namespace Hotfix.Game.Modules;

/// <summary>The keys that lie on Murmur Isle. Which area a key opens is the rule of <see cref="AreaModule"/>.</summary>
public sealed class KeyModule : MysteryModule
{
    private readonly IdGeneratorUL _idGenerator = new();
    private readonly Dictionary<ulong, Key> _keys = [];

    /// <summary>New keys count on from the highest saved id, whatever the saved counter says.</summary>
    [Event(EventIdDef.LoadScenePriority40)]
    public void OnSceneLoad(IEvent e)
    {
        if (GetLoadedRecord(e) is not { } record)
            return;
        foreach (var saved in record.StarBubbles.Values)
            _keys[saved.Index] = new(saved);
        _idGenerator.SetCurrentId(_keys.Keys.Append(record.StarBubbleIndex).Max());
    }

    public IReadOnlyCollection<Key> GetAllKeys() => _keys.Values;

    /// <summary>
    /// The unlocked outer areas that still owe their key, newest last. Each leaves one, which then lies on the island or has opened a centre
    /// area.
    /// </summary>
    public List<Area> GetAreasWithoutKey()
    {
        var areas = GetModule<AreaModule>();
        List<Area> unlocked = [.. areas.GetAreas(AreaType.Outer).Where(area => area is { UnlockReward: > 0, State: not AreaState.Locked })];
        int used = areas.GetAreas(AreaType.Center).Count(area => area is { Keys: > 0, State: AreaState.Activated });
        return [.. unlocked.Skip(used + _keys.Count)];
    }

    /// <summary>The last id that was given out.</summary>
    public ulong GetKeyIndex() => _idGenerator.GetCurrentId();

    public void CreateKey(Vector3 position)
    {
        var key = new Key(_idGenerator.CurrendId, position);
        _keys.Add(key.Index, key);
        GameEvents.Dispatch(EventIdDef.KeyCreated, key);
    }

    public void MoveKey(ulong keyIndex, Vector3 position) => _keys.GetValueOrDefault(keyIndex)?.LocalPosition = position;

    public void RemoveKey(ulong keyIndex)
    {
        if (_keys.Remove(keyIndex))
            GameEvents.Dispatch(EventIdDef.KeyRemoved, keyIndex);
    }

    /// <summary>Spends a key on an area. False when the area refuses: the player keeps the key then.</summary>
    public bool UseKey(ulong keyIndex, int areaId)
    {
        if (!_keys.ContainsKey(keyIndex) || !GetModule<AreaModule>().ActiveArea(areaId))
            return false;
        RemoveKey(keyIndex);
        return true;
    }

    protected override void Save(ViceIsland record)
    {
        record.StarBubbleIndex = GetKeyIndex();
        record.StarBubbles.Clear();
        foreach (var key in GetAllKeys())
            record.StarBubbles[key.Index] = key.Export();
    }
}
