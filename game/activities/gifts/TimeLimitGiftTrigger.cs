namespace Hotfix.Common.Constant;

/// <summary>What opens a gift pack, and what else must hold then.</summary>
public enum TimeLimitGiftTrigger
{
    LevelTrigger = 1,
    MergeTrigger = 2,

    /// <summary>Energy spent in all, looked at when the player is short of it.</summary>
    PowerConsumeTrigger = 3,
    AreaTrigger = 4,
    DiamondConsumeTrigger = 5,
    FirstAdSpirit = 6,
    BuildTrigger = 7,
    OpenActType = 8,
    FinishMainTask = 9,
    MoneyConsume = 10,
    CompleteOrder = 11,

    /// <summary>Energy spent in all, looked at whenever some is spent on the main island.</summary>
    PowerConsume = 12,
}
