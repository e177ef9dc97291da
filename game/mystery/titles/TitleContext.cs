using Hotfix.Game.UI.Common.ItemIcon;
using XlsxConvert.Auto.ViceIsland;

namespace Hotfix.Game.Modules;

/// <summary>A title of Murmur Isle: the themes that it asks for, and what activating it pays.</summary>
public sealed class TitleContext
{
    public TitleContext(ViceIsland_TitleActivation_Record row)
    {
        (Number, Name, IconPath, Explain) = (row.TitleNumber, row.TitleName, row.TitleIcon, row.Explain);
        ConditionIds = [.. new[] { row.Condition1, row.Condition2, row.Condition3 }.Where(id => id > 0)];
        Rewards = row.ActivationReward.Split('|');
        KnownRewards =
        [
            .. Rewards.Select(ParseEntry).Where(reward => reward.RewardType is >= RewardTypeDef.Diamond and <= RewardTypeDef.Power),
        ];
        ItemContexts = [.. KnownRewards.Select(ItemIconContext.FromReward)];
    }

    public int Number { get; }

    /// <summary>A text id.</summary>
    public string Name { get; }

    /// <summary>The text id of the title's help.</summary>
    public string Explain { get; }

    /// <summary>A file in <see cref="PathDef.ViceIsLandDir"/>.</summary>
    public string IconPath { get; }

    /// <summary>Theme numbers.</summary>
    public IReadOnlyList<int> ConditionIds { get; }

    /// <summary>Entries such as "3_2_1001": type, count and goods id.</summary>
    public IReadOnlyList<string> Rewards { get; }

    /// <summary>The entries that a title can pay: diamonds, gold, goods and energy.</summary>
    public IReadOnlyList<Reward> KnownRewards { get; }

    /// <summary>An icon for each of <see cref="KnownRewards"/>.</summary>
    public IReadOnlyList<ItemIconContext> ItemContexts { get; }

    /// <summary>A part that is missing or no number counts as 0.</summary>
    public static Reward ParseEntry(string entry)
    {
        string[] parts = entry.Split('_');
        return new((RewardTypeDef)Read(0), GoodsId: Read(2), Count: Read(1));

        int Read(int index) => TableNumber.Whole(parts.ElementAtOrDefault(index)) ?? 0;
    }
}
