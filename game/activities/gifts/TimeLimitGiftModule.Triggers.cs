/*
 * Game events reach OnSyncTrigger, which updates the running totals and hands the event's value to
 * ChangeGiftState. That method finds the fitting table rows, opens a pack for each row that passes
 * its checks, and queues the pack's id. The same events also start OnTriggerDirect, which shows
 * queued packs one window at a time. The packs for low energy and spirit videos bypass the table
 * and the queue, and open their window directly. OnEnterGameAfter loads the packs and totals
 * before it calls RegisterTriggers, so the handlers work on loaded data.
 */
using Hotfix.Game.UI.Activities;
using XlsxConvert.Auto.PayConf;
using static Hotfix.Common.Constant.TimeLimitGiftTrigger;

namespace Hotfix.Game.Modules;

// What puts a pack on sale, and the queue of windows in which packs show themselves.
public sealed partial class TimeLimitGiftModule
{
    private const string PrefsKeyGiftPopup = "GiftPopupDay";

    /// <summary>
    /// RegisterTriggers adds each entry twice, once for OnSyncTrigger and once for the window
    /// queue. A new entry also needs a case in OnSyncTrigger to have an effect on packs.
    /// </summary>
    private static readonly (TriggerTypeDef Type, UniversalTriggerArgs Args)[] _events =
    [
        (TriggerTypeDef.ConsumeResource, new UTAConsumeResource(ResourceType.Power)),
        (TriggerTypeDef.ConsumeResource, new UTAConsumeResource(ResourceType.Diamond)),
        (TriggerTypeDef.SceneLevelUp, new UTASceneLevelUp(SceneDef.MainSceneId, 0)),
        (TriggerTypeDef.MergeGoods, new UTAMergeGoods(0)),
        (TriggerTypeDef.ActiveAnyArea, UniversalTriggerArgs.Empty),
        (TriggerTypeDef.CompleteBuildGoods, new UTACompleteBuildGoods(0)),
        (TriggerTypeDef.FinishMainTask, UniversalTriggerArgs.Empty),
        (TriggerTypeDef.Purchase, UniversalTriggerArgs.Empty),
        (TriggerTypeDef.CompleteAnyOrders, UniversalTriggerArgs.Empty),
        (TriggerTypeDef.OpenActivity, new UTAOpenActivity()),
    ];

    /// <summary>
    /// Kept so that RegisterTriggers can remove the old triggers when the game is entered again;
    /// otherwise one event would be counted twice.
    /// </summary>
    private readonly List<IUniversalTrigger> _triggers = [];
    /// <summary>
    /// Holds ids, not objects, because entering the game rebuilds TimeLimitGiftDic. The pack is
    /// looked up and checked again when its turn comes.
    /// </summary>
    private readonly Queue<int> _waitOpenGiftQueue = [];

    /// <summary>The packs that were queued for their window in this run of the game.</summary>
    public Dictionary<int, bool> LoginPopGiftDict { get; } = [];

    /// <summary>Opens the packs of the festivals that run, and queues those that show themselves once a day.</summary>
    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        // Runs before the daily pass: a pack opened here is already in LoginPopGiftDict, so TryAdd
        // below does not queue it a second time.
        foreach (var activity in Activities.ActDic.Values.Where(activity => activity.State == ActivityStateType.Open))
            ChangeGiftState(OpenActType, activity.ActivityId);
        // MarkToday comes before TryAdd, so a pack that was already queued in this run still uses
        // up its day.
        foreach (var gift in TimeLimitGiftDic.Values.Where(gift => gift is { State: GiftState.Open, PopsUp: true }))
            if (!IsBoughtActGift(gift) && GiftPrefs.MarkToday(PrefsKeyGiftPopup, gift.GiftId) && LoginPopGiftDict.TryAdd(gift.GiftId, true))
                _waitOpenGiftQueue.Enqueue(gift.GiftId);
    }

    /// <summary>The player is short of energy: offers the island's pack for that, once enough has been spent.</summary>
    public async Task OpenPowerGift()
    {
        // The threshold comes from the pack's own row: with a condition of 100, a total of 120 is
        // enough. If several packs qualify, the first in table order is taken.
        var gift = GetOwnGifts(PowerConsumeTrigger)
            .FirstOrDefault(gift => gift.State == GiftState.Waiting && gift.TriggerCondition <= _totalConsumePower);
        if (gift == null)
            return;
        Open(gift);
        await CreateWindow(gift);
    }

    /// <summary>The player has watched a spirit's video: offers the island's pack after the first one.</summary>
    public async Task OpenAdSpiritGift()
    {
        // The count must be exactly 1, so the video has to be counted before this call, and later
        // videos offer nothing.
        if (
            !IsEnabled
            || GetModule<PlayerModule>().GetPlayAdSpiritCount(Scenes.CurrentSceneId) != 1
            || GetOwnGifts(FirstAdSpirit).FirstOrDefault() is not { State: GiftState.Waiting } gift
        )
            return;
        Open(gift);
        await CreateWindow(gift);
    }

    /// <summary>Opens the pack of each trigger row that the event fits.</summary>
    public void ChangeGiftState(TimeLimitGiftTrigger trigger, int judge)
    {
        // If two rows lead to the same pack, the first one opens it and CheckGiftTrigger then
        // refuses the second, so it is queued once.
        foreach (var row in GetModule<GiftTriggersModule>().TryMatchGiftTrigger((int)trigger, judge))
            if (TimeLimitGiftDic.TryGetValue(GetAvailableGiftId(row), out var gift) && CheckGiftTrigger(row, gift))
            {
                LoginPopGiftDict[gift.GiftId] = true;
                _waitOpenGiftQueue.Enqueue(gift.GiftId);
                Open(gift);
            }
    }

    /// <summary>Shows the queued packs, each when no other window is open.</summary>
    public async Task OnTriggerDirect(CancellationToken token)
    {
        while (IsEnabled && _waitOpenGiftQueue.Count > 0)
        {
            // Waits before taking an id, so a cancelled wait leaves the pack in the queue.
            await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
            // Another run of this method may have emptied the queue during the wait, hence
            // TryDequeue. A pack that has ended meanwhile, or that this island does not show, is
            // dropped and not queued again.
            if (
                _waitOpenGiftQueue.TryDequeue(out int giftId)
                && TimeLimitGiftDic.GetValueOrDefault(giftId) is { State: GiftState.Open } gift
                && SceneUtils.CheckSceneIdIn(gift.GiftScene, Scenes.CurrentSceneId)
                && await CreateWindow(gift) is { } window
            )
                await window.WaitForRecycle(token);
        }
    }

    private void RegisterTriggers()
    {
        var triggers = GetModule<UniversalTriggerModule>();
        _triggers.ForEach(trigger => triggers.RemoveTrigger(trigger));
        _triggers.Clear();
        if (!IsEnabled)
            return;
        var showQueue = new UTHFunctorAsync(OnAsyncTrigger, TriggerPriorityDef.ShowGift);
        foreach (var (type, args) in _events)
            _triggers.AddRange([triggers.AddTrigger(type, args, OnSyncTrigger), triggers.AddTrigger(type, args, showQueue)]);
        // Only the queue needs this trigger, because OnAfterEnterScene does the opening and
        // queueing for a scene change.
        _triggers.Add(triggers.AddTrigger(TriggerTypeDef.AfterEnterScene, new UTAAfterEnterScene(0), showQueue));
    }

    private Task OnAsyncTrigger(IUniversalTrigger trigger, CancellationToken token) => OnTriggerDirect(token);

    private void OnSyncTrigger(IUniversalTrigger trigger)
    {
        switch (trigger.GetResult<UniversalTriggerResult>())
        {
            case UTRActiveAnyArea area:
                ChangeGiftState(AreaTrigger, area.AreaId);
                break;
            case UTRMergeGoods merge:
                ChangeGiftState(MergeTrigger, merge.GoodsId);
                break;
            case UTRSceneLevelUp levelUp:
                // Going from level 3 to 5 checks 4 and then 5, since LevelTrigger rows match exact
                // levels and would miss a skipped one.
                for (int level = levelUp.OldLevel + 1; level <= levelUp.Level; level++) // one gain can pass several levels
                    ChangeGiftState(LevelTrigger, level);
                break;
            case UTRConsumeResource { ResourceType: ResourceType.Power } spent:
                // Energy counts on every island, but only the main one checks the table here.
                _totalConsumePower += spent.DeltaValue;
                if (Scenes.CurrentSceneId == SceneDef.MainSceneId)
                    ChangeGiftState(PowerConsume, _totalConsumePower);
                break;
            case UTRConsumeResource { ResourceType: ResourceType.Diamond } spent:
                ChangeGiftState(DiamondConsumeTrigger, _totalConsumeDiamond += spent.DeltaValue);
                break;
            case UTRCompleteBuildGoods built:
                ChangeGiftState(BuildTrigger, built.ToGoodsId);
                break;
            case UTRFinishMainTask task:
                ChangeGiftState(FinishMainTask, task.TaskId);
                break;
            case UTRCompleteAnyOrders:
                // The value is ignored, because CompleteOrder rows fit every order.
                ChangeGiftState(CompleteOrder, 0);
                break;
            // A purchase without a price record matches no case, so the total stays as it was.
            case UTRPurchase order when GameTables.Reader.TryGetRecord<PayConf_Pay_Record>("PayId", order.PayId, out var price):
                ChangeGiftState(MoneyConsume, _totalPay += price.Money);
                break;
            case UTROpenActivity activity:
                ChangeGiftState(OpenActType, activity.ActId);
                break;
        }
    }

    /// <summary>The row's first pack that has not ended, or its last pack when all have ended.</summary>
    private int GetAvailableGiftId(GiftTrigger row)
    {
        var giftIds = row.GetGiftIds();
        // With packs 11, 12 and 13, an ended 11 gives 12. When all have ended the result is 13,
        // which only a repeatable row can reopen. A row without packs gives 0.
        return giftIds.FirstOrDefault(giftId => GetGiftState(giftId) != GiftState.Over, giftIds.LastOrDefault());
    }

    /// <summary>
    /// An open pack is refused, so its time cannot be restarted. One that ended at 1000 with a
    /// cool-down of 600 may open from 1600. A type of 0 or less means that the row has no such
    /// condition.
    /// </summary>
    private bool CheckGiftTrigger(GiftTrigger row, TimeLimitGiftObj gift) =>
        (gift.State == GiftState.Waiting || gift.State == GiftState.Over && row.Repeatable)
        && ServerClock.Now >= GiftPrefs.LoadPast(PrefsKeyGiftEnd, gift.GiftId) + TimeLimitGiftInterval
        && (row.Config.Type2 <= 0 || CheckGiftTriggerCondition(row.Config.Type2, row.Conditions2))
        && (row.Config.Type3 <= 0 || CheckGiftTriggerCondition(row.Config.Type3, row.Conditions3));

    /// <summary>
    /// Tests the present state, not the event, so meanings differ from the first condition: a level
    /// is a minimum here, and OpenActType takes a festival's id instead of its type. Only the first
    /// value counts. Types without a case, such as MergeTrigger, never hold.
    /// </summary>
    private bool CheckGiftTriggerCondition(int type, List<int> conditions)
    {
        int value = conditions.FirstOrDefault();
        return (TimeLimitGiftTrigger)type switch
        {
            LevelTrigger => Scenes.CurrentLevel >= value,
            PowerConsumeTrigger => _totalConsumePower >= value,
            AreaTrigger => GetModule<AreaModule>().GetArea(value) is { State: AreaState.Activated },
            DiamondConsumeTrigger => _totalConsumeDiamond >= value,
            OpenActType => Activities.ActDic.ContainsKey(value),
            MoneyConsume => _totalPay >= value,
            _ => false,
        };
    }

    /// <summary>The packs of this island that name the trigger in their own row.</summary>
    private IEnumerable<TimeLimitGiftObj> GetOwnGifts(TimeLimitGiftTrigger trigger) =>
        TimeLimitGiftDic.Values.Where(gift => gift.Trigger == trigger && gift.SceneId == Scenes.CurrentSceneId);

    private void Open(TimeLimitGiftObj gift)
    {
        // The unadjusted time is what gets saved, and OnEnterGameAfter applies GetStartTime to it
        // again. A festival's pack opened at 5000 in a festival that began at 4000 has StartTime
        // 4000 but saves 5000.
        long openTime = gift.GiftClass == TimeLimitGiftClass.OnceGift ? 0 : ServerClock.Now;
        (gift.State, gift.StartTime) = (GiftState.Open, GetStartTime(gift, openTime));
        SendGiftOpenTimeToSever(gift.GiftId, openTime);
        // Sent last, so that listeners find the state and start time already set.
        GameEvents.Dispatch(EventIdDef.CreatGiftContent, gift);
    }

    /// <summary>A festival's pack counts from the festival's opening and so ends with it: only the festival records the purchase.</summary>
    private static long GetStartTime(TimeLimitGiftObj gift, long openTime) =>
        gift.GiftClass == TimeLimitGiftClass.ActGift ? Math.Min(openTime, Activities.GetActGiftStartTime(ActivityType.ActGift)) : openTime;

    /// <summary>
    /// Writing the new time also replaces the Removed mark of a pack that opens again.
    /// </summary>
    private void SendGiftOpenTimeToSever(int giftId, long openTime)
    {
        GetModule<PlayerActionReportModule>().AddActionRecord(new PARTimeLimitGiftOpen { GiftId = giftId, OpenTime = openTime });
        _saveGiftData[giftId] = openTime;
    }

    /// <summary>
    /// The pack's layout number picks the template, so 2 loads TimeLimitGifWindow2.prefab. The
    /// result can be null, which OnTriggerDirect checks before it waits for the window.
    /// </summary>
    private Task<TimeLimitGiftWindow?> CreateWindow(TimeLimitGiftObj gift) =>
        View.CreateTopView<TimeLimitGiftWindow>(GetDestroyToken(), GetWindowPrefab(gift.Interface), context: gift);
}
