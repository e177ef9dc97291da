using XlsxConvert.Auto.SceneConf;

namespace Hotfix.Game.Modules;

/// <summary>Each island has an item with which its story ends. Boxes that open by themselves give less from then on.</summary>
public sealed class SceneFinallyModule : ModuleBase
{
    private readonly Dictionary<int, SceneFinally> _data = [];

    private static int CurrentSceneId => GetModule<SceneModule>().CurrentSceneId;

    /// <summary>Told of every item that comes into being, also of those that are loaded.</summary>
    public void CheckSceneFinally(int sceneId, int goodsId) => _data.GetValueOrDefault(sceneId)?.CheckComplete(goodsId);

    public void CheckSceneFinally(int goodsId) => CheckSceneFinally(CurrentSceneId, goodsId);

    /// <summary>Whether the story of the present island is over.</summary>
    public bool GetSceneFinally() => _data.GetValueOrDefault(CurrentSceneId) is { Complete: true };

    public void RemoveSceneFinally(int sceneId) => _data.GetValueOrDefault(sceneId)?.ResetComplete();

    protected override void OnActivate() =>
        GameTables.Reader.TraverseAllRecord<SceneConf_Scene_Record>(row =>
            _data.Add(row.Scene, new(row.Scene, row.Finally, complete: false))
        );
}
