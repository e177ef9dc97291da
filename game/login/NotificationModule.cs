/*
 * Turns the state of other game modules into local notifications. OnEnterGameAfter opens a gate
 * that OnForeground and OnBackground check, and OnBackground clears the old schedule before it
 * runs its schedulers one after another. Each scheduler reads its module, works out a due moment
 * as a server timestamp in seconds and hands it to Add or AddIfAhead. These look up the text row
 * by push type, convert the moment to a DateTime and pass the result to the shared controller.
 */
using XlsxConvert.Auto.MessagePushConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// Schedules local notifications when the game goes to the background, and cancels them when it returns. A push is skipped when its table
/// row is missing or its parameter is not a number.
/// </summary>
public sealed class NotificationModule : ModuleBase
{
    /// <summary>
    /// Set on entering the game and not cleared in this class. Until then both background and
    /// foreground events leave the controller alone.
    /// </summary>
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
        // Clearing first means that a second background event replaces the schedule instead of
        // adding each notification twice.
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
        // Nothing is scheduled without a current scene, or when the scene module reports no time
        // at which power will be full.
        if (GetModule<SceneModule>() is { CurrentScene: not null } island && island.TryCalcRecoverFullPhysicalTime(out long full))
            Add(NotificationType.Power, full);
    }

    public void AddOrderNotification()
    {
        // Each placed order that has begun gets its own notification. With BeginTime 1000 and
        // Interval 600 it is due at 1600, and it is dropped once the clock has reached 1600.
        foreach (var order in GetModule<OrderModule>().GetAllOrders().Values.Where(order => order is { IsPlaced: true, BeginTime: > 0 }))
            AddIfAhead(NotificationType.Order, order.BeginTime + order.Interval);
    }

    /// <summary><see cref="OnBackground"/> does not call this scheduler.</summary>
    public void AddBuildCompleteNotification()
    {
        var buildings = ParseBuildings();
        // A site counts only while its work has started and is not completed. Work started at 1000
        // with a WorkTime of 300 is announced at 1300.
        foreach (var site in HotfixApp.Instance().GetEntityManager().GetEntities<GoodsEntity>(EntityType.Goods))
            if (
                buildings.Contains(site.GoodsId)
                && site.State == GoodsState.Normal
                && site.GetLongProperty(GoodsPropertyType.StartWorkerTime) is > 0 and var start
                && !site.GetBooleanProperty(GoodsPropertyType.WorkCompleted)
            )
                Add(NotificationType.Building, start + site.GetIntProperty(GoodsPropertyType.WorkTime));
    }

    /// <summary><see cref="OnBackground"/> does not call this scheduler.</summary>
    public void AddTimeLimitGiftNotification()
    {
        if (FindLeadTime(NotificationType.TimeLimitGift) is not { } lead)
            return;
        var gifts = GetModule<TimeLimitGiftModule>();
        // An id without an entry in the dictionary yields null and fails the pattern, so it is
        // passed over. A gift started at 1000 that lasts 3600, with a lead of 600, is announced at
        // 4000.
        foreach (int giftId in gifts.ContentBtn)
            if (gifts.TimeLimitGiftDic.GetValueOrDefault(giftId) is { GiftClass: TimeLimitGiftClass.TimeLimit } gift)
                AddIfAhead(NotificationType.TimeLimitGift, gift.StartTime + gift.ContinueTime - lead);
    }

    public void AddScratcherNotification()
    {
        // The lead goes into the shop module's calculation, so it is not subtracted again here.
        if (
            FindLeadTime(NotificationType.Scratcher) is { } lead
            && GetModule<ManualShopModule>().TryGetScratcherDisappearTime(lead, out long time)
        )
            Add(NotificationType.Scratcher, time);
    }

    public void AddShopRefreshNotification() => Add(NotificationType.Shop, GetModule<ShopModule>().EndRefreshTime);

    public void AddDailyTaskNotification()
    {
        var tasks = GetModule<DailyTaskModule>();
        // GetTimeDown is a remaining duration, so the clock is added to make a timestamp. At 10000
        // with 7200 left and a lead of 1800, the reminder is due at 15400. With only 1500 left the
        // result is 9700, which is past and dropped.
        if (FindLeadTime(NotificationType.DailyTask) is { } lead && tasks.GetCurrentFinishCount() < tasks.GetCurrentTaskCount())
            AddIfAhead(NotificationType.DailyTask, ServerClock.Now + tasks.GetTimeDown() - lead);
    }

    public void AddAdPowerNotification()
    {
        if (AdvertisingUtils.TryGetShowAdvertisingNextTime(AdvertisingType.PowerAd, out long next))
            AddIfAhead(NotificationType.AdPowerGift, next);
    }

    public void AddActivityNotification()
    {
        // Both rows are required: if either is missing, neither start nor end pushes are
        // scheduled. Only the end row's parameter is read.
        if (FindRow(NotificationType.ActivityStart) == null || FindLeadTime(NotificationType.ActivityEnd) is not { } lead)
            return;
        var activities = GetModule<ActivityModule>();
        foreach (int id in activities.GetOpenedActivityIds())
        {
            if (!activities.ActDic.TryGetValue(id, out var activity) || activity.CloseTime <= ServerClock.Now)
                continue;
            string name = LocalizationUtils.GetLocalizedText(activity.Name);
            // Start pushes are limited to these two classes, while the end push below applies to
            // every class.
            if (activity.ActClass is ActivityClass.Sever or ActivityClass.SeverNoLimit)
                AddIfAhead(NotificationType.ActivityStart, activity.OpenTime, name);
            AddIfAhead(NotificationType.ActivityEnd, activity.CloseTime - lead, name);
        }
    }

    /// <summary>
    /// Takes text ids, not texts. They are resolved now, so the language at scheduling time decides
    /// what the player will read.
    /// </summary>
    public static void AddNotificationInternal(string titleId, string descId, DateTime deliveryTime, bool reschedule)
    {
        var (title, body) = (LocalizationUtils.GetLocalizedText(titleId), LocalizationUtils.GetLocalizedText(descId));
        Logger.Info(LogTagDef.Game, "AddNotificationInternal: {0} {1} {2} {3}", title, body, deliveryTime, reschedule);
        Controller.SendNotification(title, body, deliveryTime, reschedule);
    }

    /// <summary>
    /// Does not compare the moment with the clock; callers that need this use AddIfAhead.
    /// </summary>
    private static void Add(NotificationType push, long moment)
    {
        if (FindRow(push) is { } row)
            AddNotificationInternal(row.Title, row.Des, DateTimeUtils.TimeStampToDateTime(moment), reschedule: false);
    }

    /// <summary>
    /// The comparison is strict, so a moment equal to the current time is dropped.
    /// </summary>
    private static void AddIfAhead(NotificationType push, long moment)
    {
        if (moment > ServerClock.Now)
            Add(push, moment);
    }

    /// <summary>Schedules a push whose texts are formatted with an activity's name.</summary>
    private static void AddIfAhead(NotificationType push, long moment, string name)
    {
        // Calls the controller directly, because AddNotificationInternal resolves its ids without
        // a name to fill in.
        if (moment > ServerClock.Now && FindRow(push) is { } row)
            Controller.SendNotification(
                LocalizationUtils.GetLocalizedText(row.Title, name),
                LocalizationUtils.GetLocalizedText(row.Des, name),
                DateTimeUtils.TimeStampToDateTime(moment)
            );
    }

    /// <summary>
    /// The enum's number is the table key, for example Shop is 6. Inserting a member in the middle
    /// of NotificationType would shift the later ones onto other rows.
    /// </summary>
    private static MessagePushConf_Message_Record? FindRow(NotificationType push) =>
        GameTables.Reader.TryGetRecord<MessagePushConf_Message_Record>("PushId", (int)push, out var row) ? row : null;

    /// <summary>Returns the row's parameter: how many seconds before the deadline the notification is due.</summary>
    private static int? FindLeadTime(NotificationType push) => TableNumber.Whole(FindRow(push)?.Parameter);

    /// <summary>Returns the goods ids whose completion is announced. The row's parameter lists them, joined by "_".</summary>
    private static List<int> ParseBuildings() => TableNumber.WholeList(FindRow(NotificationType.Building)?.Parameter ?? "", '_');
}
