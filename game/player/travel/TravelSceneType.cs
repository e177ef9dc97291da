namespace Hotfix.Game.UI.Travel;

/// <summary>The entries of the travel dialog, in their order. The first three have the id of their island.</summary>
public enum TravelSceneType
{
    Main = 1,
    Mystery = 2,
    ParadiseBay = 3,
    Activity = 4,
}
