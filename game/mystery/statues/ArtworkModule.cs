using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Game.Modules;

/// <summary>Which statues of Murmur Isle are awake. A statue wakes with any one of its areas.</summary>
public sealed class ArtworkModule : ModuleBase
{
    public bool IsArtworkUnlocked(ViceIsland_Statue_Record statue)
    {
        int[] areaIds = [statue.Area, statue.Area1, statue.Area2, statue.Area3, statue.Area4];
        return areaIds.Any(areaId => GetModule<AreaModule>().GetArea(areaId) is { State: AreaState.Activated });
    }

    public List<int> GetUnlockedArtwork()
    {
        var ids = new List<int>();
        GameTables.Reader.TraverseAllRecord<ViceIsland_Statue_Record>(statue =>
        {
            if (IsArtworkUnlocked(statue))
                ids.Add(statue.Id);
        });
        return ids;
    }
}
