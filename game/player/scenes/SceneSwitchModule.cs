using Hotfix.Engine.State;
using Hotfix.Game.States;

namespace Hotfix.Game.Modules;

/// <summary>
/// Takes the player to another island. An upload holds only the current island, so that island must be saved as it is on leaving. Otherwise
/// a restart would bring back an item whose gold was kept.
/// </summary>
public sealed class SceneSwitchModule : ModuleBase
{
    /// <summary>True from the request of a journey until it arrives or fails.</summary>
    public bool IsTravelling { get; private set; }

    /// <summary>
    /// Travels to an island; activityId names the festival of a festival island, else 0. Does nothing during another journey, or when the
    /// upload or the fetch fails (the request has shown the error). Completes when the state change is requested.
    /// </summary>
    public async Task ChangeScene(int sceneId, int activityId)
    {
        if (IsTravelling)
            return;
        IsTravelling = true;
        bool isReady = false;
        var screen = HotfixApp.Instance().GetUIManager();
        screen.ShowWaitingPanel();
        try
        {
            var sync = GetModule<PlayerSyncModule>();
            var saved = Snapshot.GetComparableState();
            isReady = await sync.SyncImmediately() && await Load(sceneId, activityId) && await sync.SyncChanges(saved);
        }
        finally
        {
            IsTravelling = isReady;
            screen.HideWaitingPanel();
        }
        if (isReady)
            HotfixApp.Instance().GetGameStateManager().ChangeState(GameStateName.SceneState, new SceneStateContext(sceneId));
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e) => IsTravelling = false;

    private static async Task<bool> Load(int sceneId, int activityId)
    {
        var scenes = GetModule<SceneModule>();
        // A festival island begins anew with each festival.
        if (SceneDef.IsActivityScene(sceneId) && scenes.GetScene(sceneId)?.GetIntProperty(ScenePropertyType.ActivityId) != activityId)
            Unload(sceneId);
        return scenes.GetScene(sceneId) != null || (await scenes.GetSceneInfo(sceneId)).Ok;
    }

    private static void Unload(int sceneId)
    {
        GetModule<GoodsModule>().RemoveSceneGoods(sceneId);
        GetModule<AreaModule>().RemoveSceneArea(sceneId);
        GetModule<BlockModule>().RemoveSceneBlock(sceneId);
        GetModule<ManualShopModule>().RemoveSceneManual(sceneId);
        GetModule<SceneFinallyModule>().RemoveSceneFinally(sceneId);
        GetModule<SceneModule>().DestroyScene(sceneId);
    }
}
