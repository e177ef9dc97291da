namespace Hotfix.Game.Scenes.Board;

/// <summary>A hall that has gained levels. The name is a text id.</summary>
public sealed record LevelUpContext(ulong EntityId, string Name, int Level);
