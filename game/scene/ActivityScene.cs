using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Scenes;

public sealed class ActivityScene : BoardScene;
