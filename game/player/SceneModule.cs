namespace Hotfix.Game.Modules;

/// <summary>Knows where the player is. Islands are not loaded yet.</summary>
public sealed class SceneModule : ModuleBase
{
    /// <summary>None before the first island is entered.</summary>
    public SceneEntity? CurrentScene { get; private set; }

    public int CurrentSceneId => CurrentScene?.SceneId ?? SceneDef.NoneSceneId;
    public int CurrentLevel => CurrentScene?.GetIntProperty(ScenePropertyType.Level) ?? 0;

    public void SetCurrentScene(int sceneId) =>
        CurrentScene = HotfixApp.Instance().GetEntityManager().GetEntity<SceneEntity>(EntityType.Scene, scene => scene.SceneId == sceneId);
}
