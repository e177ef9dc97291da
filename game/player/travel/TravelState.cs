namespace Hotfix.Game.UI.Travel;

/// <summary>What the button of an island does. The number is part of its text id.</summary>
public enum TravelState
{
    Locked = 0,
    Proceed = 1,
    LearnMore = 2,
}
