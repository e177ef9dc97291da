using XlsxConvert.Auto.SceneConf;

namespace Hotfix.Game.Modules;

/// <summary>Tracks whether the final item of each island has been obtained. Boxes that open by themselves give less from then on.</summary>
public sealed class SceneFinallyModule : ModuleBase
{
    private readonly Dictionary<int, SceneFinally> _data = [];

    private static int CurrentSceneId => GetModule<SceneModule>().CurrentSceneId;

    /// <summary>Called for every item that is created, including loaded ones.</summary>
    public void CheckSceneFinally(int sceneId, int goodsId) => _data.GetValueOrDefault(sceneId)?.CheckComplete(goodsId);

    public void CheckSceneFinally(int goodsId) => CheckSceneFinally(CurrentSceneId, goodsId);

    /// <summary>Whether the current island's final item has been obtained.</summary>
    public bool GetSceneFinally() => _data.GetValueOrDefault(CurrentSceneId) is { Complete: true };

    public void RemoveSceneFinally(int sceneId) => _data.GetValueOrDefault(sceneId)?.ResetComplete();

    protected override void OnActivate() =>
        GameTables.Reader.TraverseAllRecord<SceneConf_Scene_Record>(row =>
            _data.Add(row.Scene, new(row.Scene, row.Finally, complete: false))
        );
}
