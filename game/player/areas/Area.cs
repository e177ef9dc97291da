using XlsxConvert.Auto.FogConf;

namespace Hotfix.Game.Modules;

/// <summary>A fog area of an island. It is shared by reference, so holders see its state change.</summary>
public sealed class Area(FogConf_Fog_Record row)
{
    public int Id { get; } = row.Area;
    public AreaType AreaType { get; } = (AreaType)row.AreaType;
    public AreaState State { get; set; } = AreaState.Locked;

    /// <summary>The light that opening the area costs.</summary>
    public int Keys { get; } = row.Stars;

    /// <summary>The island level that the area requires.</summary>
    public int LevelLimit { get; } = row.LevelLimit;

    /// <summary>The islander (main island) or goods id (other islands) that the area requires; 0 for none.</summary>
    public int UnlockNpc { get; } = row.UnlockNpc;

    /// <summary>Above 0 for land that is bought.</summary>
    public int PayId { get; } = row.Pay;

    /// <summary>Above 0 when unlocking the area gives a key.</summary>
    public int UnlockReward { get; } = row.Magic;

    /// <summary>Whether the camera has already moved here to show that the area is affordable.</summary>
    public bool KeyView { get; set; }

    public string AreaName { get; } = row.AreaName;
    public string Prefab { get; } = row.Resource;
    public int AudioId { get; } = row.Audio;
    public string FogName => $"Fog-{Id}";
    public string FogResourceName => $"Fog-{Id}.png";
}
