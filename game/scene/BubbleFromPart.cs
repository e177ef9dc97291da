namespace Hotfix.Game.Scenes.Board;

/// <summary>The feature that gives a material which flies into the home screen.</summary>
public enum BubbleFromPart
{
    Common = 0,
    TimeLimitGift = 1,
    Activity = 2,
    ThemeIsland = 3,
    DailyGift = 4,
    DailyAd = 5,
}
