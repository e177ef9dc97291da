using Clientproto;

namespace Hotfix.Game.Common.EventContexts;

/// <summary>The player enters the game, with all that the server has kept.</summary>
public sealed record EnterGameContext(S2C_EnterScene Data);
