/*
 * Turns skill data into the text lines of a TipContext, which HeroPanel shows in a TipPopup.
 * AboutSkill passes the present and the next level's bonuses through Describe, which makes one
 * line for each bonus worth showing, and puts a heading between the two groups. Line gives the
 * texts their common colour and size.
 */
using System.Globalization;
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.UI.Orders;

/// <summary>Builds the contents of the tip bubbles in the islanders' window.</summary>
public static class SkillTips
{
    private const byte FontSize = 20,
        TitleFontSize = 27;
    private static readonly Color _tipTextColor = new(0x7A / 255f, 0x4A / 255f, 0x34 / 255f);

    public static TipContext AboutTheTeam(Vector3 worldPosition) =>
        new(new(""), worldPosition, [Line(LocalizationUtils.GetLocalizedText("ID_PROPERTY_COUNT_TIP"))], IsLeftArrow: false);

    /// <summary>The bonuses that the team's level in a skill gives, and those of the next level.</summary>
    public static TipContext AboutSkill(int propertyType, Vector3 worldPosition)
    {
        // The skill must have a count in HeroModule, because its slots are read straight away.
        var count = HotfixApp.GetModule<HeroModule>().GetPropertyCount(propertyType)!;
        var lines = Describe(count.Slots.Select(slot => (slot.AttributeType, slot.AttributeUp)));
        // The next level is left out at the top, where NextLevelExp is 0, and when the
        // configuration has no entry for it.
        if (count.NextLevelExp > 0 && OrderUtils.GetAttributeLevelConfig(propertyType, count.Level + 1) is { } next)
        {
            // The gap belongs to the last present bonus, so it is added when there is one;
            // otherwise the heading for the next level is the first line.
            if (lines.Count > 0)
                lines[^1] = lines[^1] with { IsAppendEmptyLine = true };
            lines.Add(Line(LocalizationUtils.GetLocalizedText("ID_PROPERTY_NEXT_TIP")));
            lines.AddRange(Describe(HeroPropertyCount.GetBonuses(next)));
        }
        return new(
            Line(LocalizationUtils.GetLocalizedText(NpcPropertyDef.PropertyTitle[propertyType])) with
            {
                FontSize = TitleFontSize,
            },
            worldPosition,
            lines,
            IsLeftArrow: true
        );
    }

    /// <summary>Bonuses of 0 and those without a text, such as order slots, have no line.</summary>
    private static List<TextProperty> Describe(IEnumerable<(NpcAttributeType Type, int Up)> bonuses) =>
        [.. bonuses.Select(bonus => GenerateTipTextProperty(bonus.Type, bonus.Up)).OfType<TextProperty>()];

    private static TextProperty? GenerateTipTextProperty(NpcAttributeType type, int up) =>
        up > 0 && NpcAttributeDef.AttributeLocalization.TryGetValue(type, out string? textId)
            ? Line(LocalizationUtils.GetLocalizedText(textId, Percent(up)))
            : null;

    /// <summary>
    /// Whole percents are written without decimals and others with one: 150 gives 15%, while 125
    /// becomes 0.125 and is formatted as 12.5 percent in the style of the current culture.
    /// </summary>
    private static string Percent(int thousandths) =>
        thousandths % 10 == 0 ? $"{thousandths / 10}%" : (thousandths * .001f).ToString("P1", CultureInfo.CurrentCulture);

    private static TextProperty Line(string text) => new(text, _tipTextColor, FontSize, IsAppendEmptyLine: false);
}
