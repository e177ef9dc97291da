using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Game.Modules;

/// <summary>A group of areas of Murmur Isle. It is unlocked when all of them are open.</summary>
public sealed class ThemeContext(ViceIsland_ThemeActivation_Record row)
{
    public int ThemeNumber { get; } = row.ThemeNumber;

    /// <summary>A text id.</summary>
    public string Name { get; } = row.ThemeName;

    /// <summary>A file in <see cref="PathDef.ViceIsLandDir"/>.</summary>
    public string IconPath { get; } = row.ThemeTaskIcon;
    public int TaskId { get; } = row.ThemeTaskID;
    public IReadOnlyList<int> AreaIds { get; } =
    [.. new[] { row.Items1, row.Items2, row.Items3, row.Items4, row.Items5 }.Where(id => id > 0)];
    public bool IsUnlocked { get; private set; }

    public void SetUnlockedState(bool isUnlocked) => IsUnlocked = isUnlocked;
}
