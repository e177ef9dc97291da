using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Scenes;

/// <summary>The second island. Its keys and statues are not there yet.</summary>
public sealed class MysteryScene : BoardScene
{
    [Component("Board/AirLayer/Fog-20${range}", 1, 15)]
    public Dictionary<string, Transform> OuterFogPlaceholds = null!;

    [Component("Board/AirLayer/Fog-24${range}", 16, 20)]
    public Dictionary<string, Transform> NewOuterFogPlaceholds = null!;

    [Component("Board/AirLayer/Fog-210${range}", 2, 49)]
    public Dictionary<string, Transform> CenterFogPlaceholds = null!;

    [Component("Board/AirLayer/Fog-88${range}", 1, 2)]
    public Dictionary<string, Transform> BuyLands = null!;

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        foreach (var (name, place) in NewOuterFogPlaceholds)
            OuterFogPlaceholds.TryAdd(name, place);
        await CreateFogViews<OuterFogView>(AreaModule.GetAreas(AreaType.Outer), OuterFogPlaceholds);
        await CreateFogViews<CenterFogView>(AreaModule.GetAreas(AreaType.Center), CenterFogPlaceholds);
        SendLoadingEvent(LoadingType.Fog);
        await CreateBuyLands(SceneDef.MysterySceneId, BuyLands);
        SendLoadingEvent(LoadingType.Finish);
        return true;
    }
}
