namespace Hotfix.Common.Constant;

/// <summary>What opens a gift pack, and what else must hold then.</summary>
public enum TimeLimitGiftTrigger
{
    LevelTrigger = 1,
    MergeTrigger = 2,

    /// <summary>The total energy spent, checked when the player runs short of energy.</summary>
    PowerConsumeTrigger = 3,
    AreaTrigger = 4,
    DiamondConsumeTrigger = 5,
    FirstAdSpirit = 6,
    BuildTrigger = 7,
    OpenActType = 8,
    FinishMainTask = 9,
    MoneyConsume = 10,
    CompleteOrder = 11,

    /// <summary>The total energy spent, checked whenever energy is spent on the main island.</summary>
    PowerConsume = 12,
}
