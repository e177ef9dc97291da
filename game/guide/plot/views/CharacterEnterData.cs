namespace Hotfix.Game.UI.Plot;

/// <summary>Characters that enter together.</summary>
public readonly record struct CharacterEnterData(List<CharacterEnter> Characters);
