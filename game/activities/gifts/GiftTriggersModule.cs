/*
 * Groups the trigger rows by their first event type on activation, then returns those whose first
 * conditions fit an event's value. The second and third conditions are left to
 * TimeLimitGiftModule, which checks them before it opens a pack.
 */
using XlsxConvert.Auto.PayConf;
using static Hotfix.Common.Constant.TimeLimitGiftTrigger;

namespace Hotfix.Game.Modules;

/// <summary>Finds the rows of the trigger table that an event of the game fits.</summary>
public sealed class GiftTriggersModule : ModuleBase
{
    /// <summary>
    /// A lookup gives an empty sequence for a type without rows, so matching needs no check for a
    /// missing key.
    /// </summary>
    private ILookup<int, GiftTrigger> _triggerConfigs = null!;

    /// <param name="judge">The event's value: a level, an id, or a running total.</param>
    public List<GiftTrigger> TryMatchGiftTrigger(int triggerType, int judge) =>
        [.. _triggerConfigs[triggerType].Where(row => Matches((TimeLimitGiftTrigger)triggerType, row.Conditions1, judge))];

    protected override void OnActivate()
    {
        List<GiftTrigger> rows = [];
        GameTables.Reader.TraverseAllRecord<PayConf_GiftTriggers_Record>(row => rows.Add(new(row)));
        _triggerConfigs = rows.ToLookup(row => row.Config.Type1);
    }

    /// <summary>
    /// Ids and levels must equal one of the listed values. Totals use only the first value, as a
    /// minimum: with 100 and 300 listed, a total of 120 fits and the 300 is ignored. Except for
    /// CompleteOrder, an empty list fits nothing.
    /// </summary>
    private static bool Matches(TimeLimitGiftTrigger type, List<int> conditions, int judge) =>
        type switch
        {
            LevelTrigger or MergeTrigger or AreaTrigger or BuildTrigger or FinishMainTask => conditions.Contains(judge),
            PowerConsumeTrigger or DiamondConsumeTrigger or MoneyConsume or PowerConsume => conditions is [var least, ..] && least <= judge,
            OpenActType => GetModule<ActivityModule>().ActDic.TryGetValue(judge, out var activity)
                && conditions.Contains((int)activity.ActType),
            CompleteOrder => true,
            _ => false,
        };
}
