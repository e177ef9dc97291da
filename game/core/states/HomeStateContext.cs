/*
 * Ties a scene record to the fixed view class MainScene.
 */
using Hotfix.Game.Scenes;

namespace Hotfix.Game.States;

public sealed class HomeStateContext(int sceneId) : BoardStateContext(sceneId)
{
    public override Type GetSceneType() => typeof(MainScene);
}
