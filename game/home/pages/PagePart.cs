namespace Hotfix.Game.UI.Home;

/// <summary>The parts of a home page that stories hide; the console's command takes their numbers.</summary>
public enum PagePart
{
    Top = 1,
    Left = 2,
    Right = 3,
    All = 4,
}
