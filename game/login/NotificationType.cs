namespace Hotfix.Game.Modules;

/// <summary>The kinds of local notification: the column PushId of MessagePushConf_Message.</summary>
public enum NotificationType
{
    Power = 1,
    Order,
    Building,
    TimeLimitGift,
    Scratcher,
    Shop,
    DailyTask,
    ActivityEnd,
    ActivityStart,
    AdPowerGift,
}
