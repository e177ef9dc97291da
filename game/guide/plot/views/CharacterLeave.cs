namespace Hotfix.Game.UI.Plot;

/// <summary>Who leaves the stage.</summary>
public readonly record struct CharacterLeave(int CharacterId);
