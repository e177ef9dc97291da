using XlsxConvert.Auto.FogConf;

namespace Hotfix.Game.Modules;

/// <summary>The part of an island that the fog gives free at one time. Whoever holds it sees its state change.</summary>
public sealed class Area(FogConf_Fog_Record row)
{
    public int Id { get; } = row.Area;
    public AreaType AreaType { get; } = (AreaType)row.AreaType;
    public AreaState State { get; set; } = AreaState.Locked;

    /// <summary>Light that it needs to open.</summary>
    public int Keys { get; } = row.Stars;

    /// <summary>The level of the island from which it can be reached.</summary>
    public int LevelLimit { get; } = row.LevelLimit;

    /// <summary>The islander, on the main island, or the goods, on others, for which it waits; 0 for none.</summary>
    public int UnlockNpc { get; } = row.UnlockNpc;

    /// <summary>Above 0 for land that is bought.</summary>
    public int PayId { get; } = row.Pay;

    /// <summary>Above 0 when a light flies out of it.</summary>
    public int UnlockReward { get; } = row.Magic;

    /// <summary>Whether the camera has shown that there is light enough for it.</summary>
    public bool KeyView { get; set; }

    public string AreaName { get; } = row.AreaName;
    public string Prefab { get; } = row.Resource;
    public int AudioId { get; } = row.Audio;
    public string FogName => $"Fog-{Id}";
    public string FogResourceName => $"Fog-{Id}.png";
}
