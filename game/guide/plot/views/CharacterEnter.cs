namespace Hotfix.Game.UI.Plot;

/// <summary>Who comes onto the stage, where and how.</summary>
public readonly record struct CharacterEnter(int CharacterId, PlotCharacterPosition Position, PlotCharacterEnterStyle EnterStyle);
