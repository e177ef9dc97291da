namespace Hotfix.Game.Modules;

/// <summary>A gift pack. Times are in seconds.</summary>
public sealed class TimeLimitGiftObj
{
    public int GiftId { get; init; }
    public TimeLimitGiftClass GiftClass { get; init; }
    public GiftState State { get; set; }

    /// <summary>A list of islands such as "1_4".</summary>
    public string GiftScene { get; init; } = "";

    /// <summary>The template of its button.</summary>
    public string Icon { get; init; } = "";
    public long StartTime { get; init; }
    public int ContinueTime { get; init; }
}
