namespace Hotfix.Game.Scenes.Board;

/// <summary>Stands in until there are boards.</summary>
public abstract class BoardScene : SceneView
{
    /// <summary>The island is on screen: work that ended meanwhile is completed.</summary>
    public virtual void OnEnterScene() { }
}
