using Hotfix.Game.Modules;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The player sends a key to an area.</summary>
public sealed record KeyUnlockAreaEventContext(ulong KeyIndex, Area? Area);
