using XlsxConvert.Auto.SceneConf;

namespace Hotfix.Game.Modules;

/// <summary>Each island has an item with which its story ends. Boxes that open by themselves give less from then on.</summary>
public sealed class SceneFinallyModule : ModuleBase
{
    private readonly HashSet<int> _completedScenes = [];

    /// <summary>Told of every item that comes into being, also of those that are loaded.</summary>
    public void CheckSceneFinally(int sceneId, int goodsId)
    {
        if (GameTables.Reader.TryGetRecord<SceneConf_Scene_Record>("Scene", sceneId, out var scene) && scene.Finally == goodsId)
            _completedScenes.Add(sceneId);
    }

    public void CheckSceneFinally(int goodsId) => CheckSceneFinally(GetModule<SceneModule>().CurrentSceneId, goodsId);

    /// <summary>Whether the story of the present island is over.</summary>
    public bool GetSceneFinally() => _completedScenes.Contains(GetModule<SceneModule>().CurrentSceneId);

    public void RemoveSceneFinally(int sceneId) => _completedScenes.Remove(sceneId);
}
