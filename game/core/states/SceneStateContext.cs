/*
 * Looks up the view class by the record's Class in this assembly.
 */
namespace Hotfix.Game.States;

public sealed class SceneStateContext(int sceneId) : BoardStateContext(sceneId)
{
    public override Type? GetSceneType() => typeof(SceneStateContext).Assembly.GetType($"Hotfix.Game.Scenes.{Record.Class}");
}
