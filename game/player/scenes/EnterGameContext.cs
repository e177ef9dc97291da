using Clientproto;

namespace Hotfix.Game.Common.EventContexts;

/// <summary>The server's reply to entering the game, with the saved state.</summary>
public sealed record EnterGameContext(S2C_EnterScene Data);
