using System.Globalization;
using XlsxConvert.Auto.MessagePushConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// The reminders that the device shows while the game is in the background. They are planned anew each time it goes there, and none is pending
/// while it is in front. A push without a row in the table, or with a parameter that is no number, is left out.
/// </summary>
public sealed class NotificationModule : ModuleBase
{
    private enum Push
    {
        PowerFull = 1,
        OrderReady,
        BuildComplete,
        GiftEnding,
        ScratcherEnding,
        ShopRefresh,
        DailyTasksEnding,
        ActivityClosing,
        ActivityOpening,
        AdPower,
    }

    private bool _initialized;

    private static INotificationController Controller => GameApp.Instance().GetNotificationController();

    [Event(EventIdDef.EnterGameAfter)]
    public void OnEnterGameAfter(IEvent e)
    {
        _initialized = true;
        Controller.CancelAllNotifications();
    }

    [Event(SysEventIdDef.NotificationOnForeground)]
    public void OnForeground(IEvent e)
    {
        if (_initialized)
            Controller.CancelAllNotifications();
    }

    [Event(SysEventIdDef.NotificationOnBackground)]
    public void OnBackground(IEvent e)
    {
        if (!_initialized)
            return;
        Controller.CancelAllNotifications();
        AddPowerNotification();
        AddScratcherNotification();
        AddOrderNotification();
        AddShopRefreshNotification();
        AddDailyTaskNotification();
        AddAdPowerNotification();
        AddActivityNotification();
        Controller.Dump();
    }

    public void AddPowerNotification()
    {
        if (GetModule<SceneModule>() is { CurrentScene: not null } island && island.TryCalcRecoverFullPhysicalTime(out long full))
            Add(Push.PowerFull, full);
    }

    public void AddOrderNotification()
    {
        foreach (var order in GetModule<OrderModule>().GetAllOrders().Values.Where(order => order is { IsPlaced: true, BeginTime: > 0 }))
            AddIfAhead(Push.OrderReady, order.BeginTime + order.Interval);
    }

    /// <summary>For the sites that the row's parameter lists, joined by "_". Not planned when the game goes to the background.</summary>
    public void AddBuildCompleteNotification()
    {
        List<int?> buildings = [.. (FindRow(Push.BuildComplete)?.Parameter ?? "").Split('_').Select(ParseNumber)];
        foreach (var site in HotfixApp.Instance().GetEntityManager().GetEntities<GoodsEntity>(EntityType.Goods))
            if (
                buildings.Contains(site.GoodsId)
                && site.State == GoodsState.Normal
                && site.GetLongProperty(GoodsPropertyType.StartWorkerTime) is > 0 and var start
                && !site.GetBooleanProperty(GoodsPropertyType.WorkCompleted)
            )
                Add(Push.BuildComplete, start + site.GetIntProperty(GoodsPropertyType.WorkTime));
    }

    /// <summary>Not planned when the game goes to the background.</summary>
    public void AddTimeLimitGiftNotification()
    {
        if (FindLeadTime(Push.GiftEnding) is not { } lead)
            return;
        var gifts = GetModule<TimeLimitGiftModule>();
        foreach (int giftId in gifts.ContentBtn)
            if (gifts.TimeLimitGiftDic.GetValueOrDefault(giftId) is { GiftClass: TimeLimitGiftClass.TimeLimit } gift)
                AddIfAhead(Push.GiftEnding, gift.StartTime + gift.ContinueTime - lead);
    }

    public void AddScratcherNotification()
    {
        if (
            FindLeadTime(Push.ScratcherEnding) is { } lead
            && GetModule<ManualShopModule>().TryGetScratcherDisappearTime(lead, out long time)
        )
            Add(Push.ScratcherEnding, time);
    }

    public void AddShopRefreshNotification() => Add(Push.ShopRefresh, GetModule<ShopModule>().EndRefreshTime);

    public void AddDailyTaskNotification()
    {
        var tasks = GetModule<DailyTaskModule>();
        if (FindLeadTime(Push.DailyTasksEnding) is { } lead && tasks.GetCurrentFinishCount() < tasks.GetCurrentTaskCount())
            AddIfAhead(Push.DailyTasksEnding, ServerClock.Now + tasks.GetTimeDown() - lead);
    }

    public void AddAdPowerNotification()
    {
        if (AdvertisingUtils.TryGetShowAdvertisingNextTime(AdvertisingType.PowerAd, out long next))
            AddIfAhead(Push.AdPower, next);
    }

    public void AddActivityNotification()
    {
        if (FindRow(Push.ActivityOpening) == null || FindLeadTime(Push.ActivityClosing) is not { } lead)
            return;
        var activities = GetModule<ActivityModule>();
        foreach (int id in activities.GetOpenedActivityIds())
        {
            if (!activities.ActDic.TryGetValue(id, out var activity) || activity.CloseTime <= ServerClock.Now)
                continue;
            string name = LocalizationUtils.GetLocalizedText(activity.Name);
            if (activity.ActClass is ActivityClass.Sever or ActivityClass.SeverNoLimit)
                AddIfAhead(Push.ActivityOpening, activity.OpenTime, name);
            AddIfAhead(Push.ActivityClosing, activity.CloseTime - lead, name);
        }
    }

    /// <param name="reschedule">Only logged: the desktop never has to repeat a reminder that it has missed.</param>
    public static void AddNotificationInternal(string titleId, string descId, DateTime deliveryTime, bool reschedule)
    {
        var (title, body) = (LocalizationUtils.GetLocalizedText(titleId), LocalizationUtils.GetLocalizedText(descId));
        Logger.Info(LogTagDef.Game, "AddNotificationInternal: {0} {1} {2} {3}", title, body, deliveryTime, reschedule);
        Controller.SendNotification(title, body, deliveryTime);
    }

    private static void Add(Push push, long moment)
    {
        if (FindRow(push) is { } row)
            AddNotificationInternal(row.Title, row.Des, DateTimeUtils.TimeStampToDateTime(moment), reschedule: false);
    }

    private static void AddIfAhead(Push push, long moment)
    {
        if (moment > ServerClock.Now)
            Add(push, moment);
    }

    /// <summary>For the pushes whose texts have a place for a festival's name.</summary>
    private static void AddIfAhead(Push push, long moment, string name)
    {
        if (moment > ServerClock.Now && FindRow(push) is { } row)
            Controller.SendNotification(
                LocalizationUtils.GetLocalizedText(row.Title, name),
                LocalizationUtils.GetLocalizedText(row.Des, name),
                DateTimeUtils.TimeStampToDateTime(moment)
            );
    }

    private static MessagePushConf_Message_Record? FindRow(Push push) =>
        GameTables.Reader.TryGetRecord<MessagePushConf_Message_Record>("PushId", (int)push, out var row) ? row : null;

    /// <summary>How many seconds before the end of something its reminder comes.</summary>
    private static int? FindLeadTime(Push push) => ParseNumber(FindRow(push)?.Parameter);

    private static int? ParseNumber(string? text) => int.TryParse(text, CultureInfo.InvariantCulture, out int number) ? number : null;
}
