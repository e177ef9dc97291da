namespace Hotfix.Game.UI.Plot;

/// <summary>Characters that leave together.</summary>
public readonly record struct CharacterLeaveData(List<CharacterLeave> Characters);
