namespace Hotfix.Game.UI.Activities;

/// <summary>The button of a gift pack. Not built yet.</summary>
public sealed class TimeLimitGiftContent : UIItem;
