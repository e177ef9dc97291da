namespace Hotfix.Game.Scenes.Board;

/// <summary>Who gives the material that flies in.</summary>
public enum BubbleFromPart
{
    Common = 0,
    TimeLimitGift = 1,
    Activity = 2,
    ThemeIsland = 3,
    DailyGift = 4,
    DailyAd = 5,
}
