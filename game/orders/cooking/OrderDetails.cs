using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>One order slot: resting, free, or holding the dish that an islander has ordered. Times are server seconds.</summary>
public sealed class OrderDetails(int id)
{
    public int Id { get; } = id;

    /// <summary>Entity id of the islander who ordered, or 0.</summary>
    public ulong ItemIndex { get; private set; }

    /// <summary>Goods id of the dish, or 0.</summary>
    public int Recipe { get; private set; }

    /// <summary>When the cooking began, or 0.</summary>
    public long BeginTime { get; private set; }

    /// <summary>Seconds that the cooking takes.</summary>
    public int Interval { get; set; }

    /// <summary>The slot takes no order before this time.</summary>
    public long CoolEndTime { get; private set; }

    /// <summary>Used only by the server; saved back unchanged.</summary>
    public int DropLeftTimes { get; set; }

    public bool IsPlaced => Recipe > 0 && ItemIndex != 0;

    /// <summary>Seconds of cooking left; negative when it is over or has not begun.</summary>
    public long TimeLeft => BeginTime + Interval - ServerClock.Now;

    /// <summary>Setting a recipe also resets <see cref="Interval"/> to the recipe's full cooking time.</summary>
    public void UpdateOrders(int recipe, long beginTime, long coolEndTime, ulong itemIndex)
    {
        (Recipe, BeginTime, CoolEndTime, ItemIndex) = (recipe, beginTime, coolEndTime, itemIndex);
        if (recipe == 0)
            return;
        if (OrderUtils.GetRecipeConfig(recipe) is { } row)
            Interval = row.CookTime;
        else
            Logger.Error(LogTagDef.Config, "This Food Not Config,Order Error！！ OrderId:{0}", recipe);
    }

    /// <summary>Ends the cooking, also if the clock was set back since it began.</summary>
    public void FinishNow() => (BeginTime, Interval) = (ServerClock.Past(BeginTime), 0);

    /// <summary>The cooking time without the team's bonus.</summary>
    public int GetIntervalByConfig() => OrderUtils.GetRecipeConfig(Recipe)?.CookTime ?? Interval;

    /// <summary>The slot's record for the state upload.</summary>
    public Order Export() =>
        new()
        {
            Id = Id,
            ItemIndex = ItemIndex,
            Recipe = Recipe,
            BeginTime = BeginTime,
            Interval = Interval,
            CdEndTime = CoolEndTime,
            DropLeftTimes = DropLeftTimes,
        };
}
