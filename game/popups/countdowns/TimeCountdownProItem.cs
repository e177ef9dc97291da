/*
 * Pairs a fixed old time with a new time that the base countdown runs. The owner sets both through
 * one of the two init methods, and separately stores the help text through SetPropertyType. A tap
 * on the help button turns that stored text into a bubble, which is recycled on the next tap or on
 * close.
 */
using System.Globalization;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows the normal time struck out, beside the time shortened by hero skills and festivals. A help button lists the bonuses.</summary>
public sealed class TimeCountdownProItem : Countdown
{
    [Component("TextOldTime")]
    public UIText TextOldTime = null!;

    [Component("TextTime")]
    public UIText TextNewTime = null!;

    [Component("ButtonHelp/PopupPosition")]
    public RectTransform PopupParent = null!;

    private readonly HeroModule _heroModule = GetModule<HeroModule>();
    private readonly ActivityModule _activityModule = GetModule<ActivityModule>();
    /// <summary>
    /// Built once per SetPropertyType call, so bonuses that change later do not show until it is
    /// called again. Empty when no bonus applies.
    /// </summary>
    private string _popupText = "";
    private TimeCountdownProHelpPopup? _popup;

    /// <summary>Shows both times without counting down.</summary>
    public void InitTime(long oldTime, long newTime)
    {
        SetOldTimeText(oldTime);
        ShowTime(newTime);
    }

    public void SetOldTimeText(long time) => TextOldTime.Value = Format(time);

    /// <summary>
    /// Count ticks inside this call; if endTime has already passed, finish runs before this returns
    /// and the new time's text is left as it was.
    /// </summary>
    public void InitTimeCountdown(long oldTime, long endTime, Action? finish)
    {
        SetOldTimeText(oldTime);
        Count(endTime, finish);
    }

    /// <summary>Sets the help text to the bonuses that apply.</summary>
    /// <param name="type">One of <see cref="NpcPropertyType"/>.</param>
    public void SetPropertyType(int type, long oldTime) => _popupText = string.Join("\n", Reasons(type, oldTime));

    [ComponentEvent("ButtonHelp", ViewEventType.ButtonClick)]
    public async Task OnButtonHelpClick()
    {
        // Removes the previous bubble first, so repeated taps do not stack bubbles.
        RecyclePopup();
        if (!string.IsNullOrWhiteSpace(_popupText))
            _popup = await CreateSubView<TimeCountdownProHelpPopup>(PopupParent, context: _popupText);
    }

    public void RecyclePopup()
    {
        _popup?.Recycle();
        _popup = null;
    }

    /// <summary>
    /// Runs on each tick and each step of a reduction, so only the new time moves.
    /// </summary>
    protected override void ShowTime(long seconds) => TextNewTime.Value = Format(seconds);

    protected override bool OnClose()
    {
        RecyclePopup();
        return base.OnClose();
    }

    private IEnumerable<string> Reasons(int type, long oldTime)
    {
        // Skills count only from a minimum normal time on. An AttributeUp of 125 reads "12.5%".
        if (
            oldTime >= ItemWait.LeastForSkills
            && _heroModule.GetPropertyCount(type)?.HeroAttribute is { AttributeUp: > 0 } skill
            && NpcAttributeDef.AttributeLocalization.TryGetValue(skill.AttributeType, out string? text)
        )
            yield return LocalizationUtils.GetLocalizedText(text, Percent(skill));
        // Independent of oldTime, so a short job can still list the festival; with a skill as
        // well, the bubble has two lines.
        if (type is NpcPropertyType.Build or NpcPropertyType.Felling && _activityModule.HasValidActivity(ActivityType.Craftsman))
            yield return LocalizationUtils.GetLocalizedText(
                "ID_CRAFTSMAN_ACTIVITY_DESC",
                $"{FunctionUtils.GetIntValue(FunctionIdDef.CraftsmanActivityReduce)}%"
            );
    }

    /// <summary><see cref="HeroAttributeCount.AttributeUp"/> is in tenths of a percent.</summary>
    private static string Percent(HeroAttributeCount skill) =>
        skill.AttributeUp % 10 == 0
            ? $"{(int)skill.AttributeUpFloat}%"
            : (skill.AttributeUp * .1f).ToString("0.0", CultureInfo.InvariantCulture) + "%";
}
