using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

/// <summary>A row of the trigger table: an event, up to two more conditions, and the packs that it offers one after another.</summary>
public sealed class GiftTrigger(PayConf_GiftTriggers_Record config)
{
    private const char Separator = '_';

    public PayConf_GiftTriggers_Record Config => config;
    public List<int> Conditions1 { get; } = Parse(config.Conditions1);
    public List<int> Conditions2 { get; } = Parse(config.Conditions2);
    public List<int> Conditions3 { get; } = Parse(config.Conditions3);

    /// <summary>Whether the row may reopen a pack that has ended.</summary>
    public bool Repeatable => config.RepeatTrigger == 1;

    public List<int> GetGiftIds() => [.. new[] { config.GiftId1, config.GiftId2, config.GiftId3 }.TakeWhile(giftId => giftId > 0)];

    private static List<int> Parse(string text) => TableNumber.WholeList(text, Separator);
}
