namespace Hotfix.Game.Scenes.Board;

/// <summary>A hall has become larger. The name is the id of a text.</summary>
public sealed record LevelUpContext(ulong EntityId, string Name, int Level);
