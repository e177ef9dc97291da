using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Game.UI.Mystery;

/// <summary>One stage of a reward track among its neighbours.</summary>
/// <param name="PrePoint">The points of the stage before; 0 for the first.</param>
/// <param name="NextPoint">The points of the next stage; its own for the last.</param>
/// <param name="Point">The points that the player has.</param>
public readonly record struct ThemeRewardContext(
    int PrePoint,
    int NextPoint,
    int Point,
    int Index,
    bool IsLast,
    bool IsFirst,
    ViceIsland_ThemeTaskAward_Record Config
);
