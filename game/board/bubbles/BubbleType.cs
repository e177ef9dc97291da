namespace Hotfix.Game.Modules;

public enum BubbleType
{
    /// <summary>Over the window that gave the goods, until that closes.</summary>
    UIBubble = 0,

    /// <summary>Over the board; a tap drops the goods.</summary>
    SceneBubble = 1,
}
