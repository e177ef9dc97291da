using XlsxConvert.Auto.SceneConf;

namespace Hotfix.Game.States;

/// <summary>Names the island that a state shows.</summary>
public abstract class BoardStateContext
{
    protected BoardStateContext(int sceneId) =>
        Record =
            GameTables.Reader.GetRecord<SceneConf_Scene_Record>("Scene", sceneId)
            ?? throw new ArgumentException($"There is no scene {sceneId}.", nameof(sceneId));

    protected SceneConf_Scene_Record Record { get; }

    public int GetSceneId() => Record.Scene;

    public string GetScenePath() => PathDef.SceneDir + Record.ScenePath;

    /// <summary>Returns the view class of the island, or null when there is no such class.</summary>
    public abstract Type? GetSceneType();
}
