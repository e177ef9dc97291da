using Clientproto;

namespace Hotfix.Game.Common.EventContexts;

/// <param name="FirstLoad">The island was not in memory before.</param>
/// <param name="EnterGame">It comes with the entry into the game.</param>
/// <param name="Data">The island as the server has kept it.</param>
public sealed record LoadSceneContext(bool FirstLoad, bool EnterGame, Scene Data);
