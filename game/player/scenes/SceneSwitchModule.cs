using Clientproto;
using Hotfix.Engine.State;
using Hotfix.Game.States;

namespace Hotfix.Game.Modules;

/// <summary>
/// Takes the player to another island. An upload holds only the island on screen, so the one that is left must be on the server as it is at
/// the moment of leaving: otherwise a restart would bring back an item whose gold was kept.
/// </summary>
public sealed class SceneSwitchModule : ModuleBase
{
    /// <summary>An island that changes during every upload must not keep the player for ever.</summary>
    private const int MaxExtraUploads = 3;

    /// <summary>From the request of a journey until the arrival, or until it has failed.</summary>
    public bool IsTravelling { get; private set; }

    /// <summary>
    /// The activity is the one for which a festival island is visited, else 0. Nothing happens during another journey, nor when the state cannot
    /// be saved or the island not be fetched; the failed request has told the player why. Ends when the loading screen is asked for.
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
            var saved = GetIslandState();
            isReady = await Upload() && await Load(sceneId, activityId) && await UploadChanges(saved);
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

    private static Task<bool> Upload() => GetModule<PlayerSyncModule>().SyncImmediately();

    /// <summary>The waiting panel holds back taps, but work may end and keys may land while the server answers.</summary>
    private static async Task<bool> UploadChanges(Scene saved)
    {
        for (int i = 0; i < MaxExtraUploads && GetIslandState() is var now && !now.Equals(saved); i++)
        {
            saved = now;
            if (!await Upload())
                return false;
        }
        return true;
    }

    /// <summary>Without the time of the energy recovery, which changes every second while the energy is full.</summary>
    private static Scene GetIslandState()
    {
        var island = GetModule<PlayerDataUploadModule>().CollectClientFullData().Scene;
        island.LastRecoverTime = 0;
        return island;
    }

    private static async Task<bool> Load(int sceneId, int activityId)
    {
        var scenes = GetModule<SceneModule>();
        // A festival island begins anew with each festival.
        if (SceneDef.IsActivityScene(sceneId) && scenes.GetScene(sceneId)?.GetIntProperty(ScenePropertyType.ActivityId) != activityId)
            Forget(sceneId);
        return scenes.GetScene(sceneId) != null || (await scenes.GetSceneInfo(sceneId)).Ok;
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
