using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Scenes;

/// <summary>The scene of every festival island. All of them number their fog placeholders the same way.</summary>
public sealed class ActivityScene : BoardScene
{
    [Component("Board/AirLayer/0${range}", 2, 8)]
    public Dictionary<string, Transform> FogPlaceholds = null!;

    protected override async Task<bool> OnOpen(object? context)
    {
        if (!await base.OnOpen(context))
            return false;
        int sceneId = GetModule<SceneModule>().CurrentSceneId;
        await CreateFogViews<ActivityFogView>(
            AreaModule.GetAreas(AreaType.All),
            FogPlaceholds.ToDictionary(place => $"Fog-{sceneId}{place.Key}", place => place.Value)
        );
        SendLoadingEvent(LoadingType.Fog);
        SendLoadingEvent(LoadingType.Finish);
        return true;
    }
}
