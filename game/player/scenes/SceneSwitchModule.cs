using Hotfix.Engine.State;
using Hotfix.Game.States;

namespace Hotfix.Game.Modules;

/// <summary>Takes the player to another island.</summary>
public sealed class SceneSwitchModule : ModuleBase
{
    /// <summary>
    /// The activity is the one for which a festival island is visited, else 0. Nothing happens when the state cannot be saved or the island not
    /// be fetched; the player has been told why.
    /// </summary>
    public async Task ChangeScene(int sceneId, int activityId)
    {
        if (!await GetModule<PlayerSyncModule>().SyncImmediately())
            return;
        var scenes = GetModule<SceneModule>();
        // A festival island begins anew with each festival.
        if (SceneDef.IsActivityScene(sceneId) && scenes.GetScene(sceneId)?.GetIntProperty(ScenePropertyType.ActivityId) != activityId)
            Forget(sceneId);
        if (scenes.GetScene(sceneId) == null && !(await scenes.GetSceneInfo(sceneId)).Ok)
            return;
        HotfixApp.Instance().GetGameStateManager().ChangeState(GameStateName.SceneState, new SceneStateContext(sceneId));
    }

    private static void Forget(int sceneId)
    {
        GetModule<GoodsModule>().RemoveSceneGoods(sceneId);
        GetModule<AreaModule>().RemoveSceneArea(sceneId);
        GetModule<BlockModule>().RemoveSceneBlock(sceneId);
        GetModule<ManualShopModule>().RemoveSceneManual(sceneId);
        GetModule<SceneFinallyModule>().RemoveSceneFinally(sceneId);
        GetModule<SceneModule>().DestroyScene(sceneId);
    }
}
