using Clientproto;
using GameEngine;
using Hotfix.Game.UI.Activities;
using XlsxConvert.Auto.ActivityConf;
using XlsxConvert.Auto.PayConf;

namespace Hotfix.Game.Modules;

// The triggers that open festival windows at a festival's start, at each step and at its end.
public sealed partial class ActivityModule
{
    /// <summary>Milliseconds between the notice that the festival has ended and the journey home.</summary>
    private const int LeaveDelay = 2000;

    /// <summary>Preference, for each festival type: the id of the previewed festival whose opening is still to be announced.</summary>
    private const string PrefsKeyAwaited = "AwaitedActivity";

    private readonly List<IUniversalTrigger> _triggers = [];
    private readonly HashSet<int> _addTriggerActIds = [];

    private static UniversalTriggerModule Triggers => GetModule<UniversalTriggerModule>();

    /// <summary>The player is on the island of a festival that is over.</summary>
    private bool IsIslandClosing =>
        SceneDef.IsActivityScene(Scenes.CurrentSceneId)
        && ActDic.GetValueOrDefault(Scenes.CurrentScene!.GetIntProperty(ScenePropertyType.ActivityId)) is { State: ActivityStateType.Over };

    /// <summary>A festival that opened while the game was closed, or the player on another island, announces itself now.</summary>
    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        foreach (var activity in ActDic.Values.Where(activity => IsRunning(activity) && CountsHere(activity) && IsAwaited(activity)))
            Announce(activity);
    }

    public void RegisterTrigger()
    {
        UnRegisterTrigger();
        var anyLevel = new UTASceneLevelUp(SceneDef.MainSceneId, 0);
        AddTrigger(TriggerTypeDef.SceneLevelUp, anyLevel, new UTHFunctor(OnLevelUp));
        AddTrigger(
            TriggerTypeDef.ActivityLevelUp,
            UniversalTriggerArgs.Empty,
            new UTHCreateNonOverlayableTopView<ActivityAwardPanel>(passTriggerAsViewParams: true, TriggerPriorityDef.Normal)
        );
        AddTrigger(TriggerTypeDef.SceneLevelUp, anyLevel, new UTHFunctorAsync(OfferFunds, TriggerPriorityDef.ShowGift));
        // A festival may end while the player is on the way to its island.
        AddTrigger(
            TriggerTypeDef.AfterEnterScene,
            new UTAAfterEnterScene(0),
            new UTHFunctorAsync(OnLeaveScene, TriggerPriorityDef.LeaveScene)
        );
    }

    public void UnRegisterTrigger()
    {
        _triggers.ForEach(trigger => Triggers.RemoveTrigger(trigger));
        _triggers.Clear();
        _addTriggerActIds.Clear();
    }

    /// <summary>Makes the festival's window open at the next refresh of the festival, and at its end. The window removes these triggers.</summary>
    public void AddActivityTrigger(ActivityObj activity)
    {
        int actId = activity.ActivityId;
        if (
            !activity.HasTrack
            || activity.AwardList.Count == 0
            || activity.State == ActivityStateType.Over && !CheckCreateActivity(activity)
            || !_addTriggerActIds.Add(actId)
        )
            return;
        AddTrigger(
            TriggerTypeDef.OpenActivity,
            new UTAOpenActivity(actId),
            new UTHCreateNonOverlayableTopView<ActivityPanel>(passTriggerAsViewParams: true, TriggerPriorityDef.ShowActivity)
        );
        var over = new UTAActivityOver(actId);
        AddTrigger(TriggerTypeDef.ActivityOver, over, new UTHFunctorAsync(OnActivityOver, TriggerPriorityDef.ShowActivity));
        if (activity.ActType == ActivityType.ActivityIsland)
            AddTrigger(TriggerTypeDef.ActivityOver, over, new UTHNonOverlayableFunctorAsync(OnLeaveScene, TriggerPriorityDef.LeaveScene));
    }

    /// <summary>Updates the state from the clock. True while the festival runs, or has a last offer or an unclaimed prize left.</summary>
    public bool CheckCreateActivity(ActivityObj activity)
    {
        ChangeActivityState(activity, sendEvent: false);
        if (activity.State != ActivityStateType.Over)
            return true;
        if (!activity.HasTrack)
            return false;
        return IsLastOfferDue(activity) || CheckCouldReceiver(activity.ActivityId);
    }

    /// <summary>Shows each growth fund that is not bought and would pay at a level that was reached.</summary>
    private async Task OfferFunds(IUniversalTrigger trigger, CancellationToken token)
    {
        var levels = trigger.GetResult<UTRSceneLevelUp>()!;
        List<int> actIds = [];
        GameTables.Reader.TraverseRecords<PayConf_CommGift_Record>("GiftType", (int)EmCommGiftType.GrowFund, row => actIds.Add(row.ActId));
        foreach (int actId in actIds)
            if (!GameTables.Reader.TryGetRecord<ActivityConf_Activity_Record>("Id", actId, out var row))
                Logger.Error(LogTagDef.Config, "Reader ActivityConf_Activity_Record Config Failed, actId:{0}", actId);
            else if (
                HasValidActivity((ActivityType)row.Type)
                && CheckIsCurrentSceneActivity(actId)
                && ActDic[actId] is { HasPay: false } fund
                && fund.AwardList.Exists(step => levels.OldLevel < step.Level && step.Level <= levels.Level)
            )
            {
                await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
                await CreateTopView<ActivityGrowFundPanel>(fund, waitForRecycle: true);
            }
    }

    /// <summary>
    /// Raises the refresh event, on which an open festival's trigger shows its window. An island that closes also closes the windows that sell
    /// something for it, because the player leaves all that behind.
    /// </summary>
    private void Announce(ActivityObj activity)
    {
        if (IsAwaited(activity))
            SetAwaited(activity.ActType, 0);
        GameEvents.Dispatch(EventIdDef.ActivityRefresh, activity.ActivityId);
        if (IsIslandClosing)
            GameEvents.Dispatch(EventIdDef.ClosePanel);
    }

    private static bool IsAwaited(ActivityObj activity) =>
        PlayerPrefsUtils.GetInt(PrefsKeyAwaited, GetModule<PlayerModule>().UID, $"{(int)activity.ActType}") == activity.ActivityId;

    private static void SetAwaited(ActivityType type, int actId)
    {
        PlayerPrefsUtils.SetInt(PrefsKeyAwaited, GetModule<PlayerModule>().UID, $"{(int)type}", actId);
        PlayerPrefsUtils.Save();
    }

    private void AddTrigger(TriggerTypeDef type, UniversalTriggerArgs args, UniversalTriggerHandler handler) =>
        _triggers.Add(Triggers.AddTrigger(type, args, handler));

    private void OnLevelUp(IUniversalTrigger trigger) => CreatNextActivityNovice(trigger.GetResult<UTRSceneLevelUp>()!.Level);

    private async Task OnActivityOver(IUniversalTrigger trigger, CancellationToken token)
    {
        var activity = ActDic[trigger.GetResult<UTRActivityOver>()!.ActId];
        if (!CheckCreateActivity(activity))
            return;
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        // The window that was open may have been the festival's own, which has ended it already.
        if (CheckCreateActivity(activity) && await View.CreateTopView<ActivityPanel>(token, trigger) is { } panel)
            await panel.WaitForRecycle(token);
    }

    /// <summary>Sends the player home from the island of a festival that is over.</summary>
    private async Task OnLeaveScene(IUniversalTrigger trigger, CancellationToken token)
    {
        if (!IsIslandClosing)
            return;
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        await ShowMessageBox(LocalizationUtils.GetLocalizedText("ID_LEAVE_SCENE"));
        await Wait.Milliseconds(LeaveDelay, token);
        await GetModule<SceneSwitchModule>().ChangeScene(SceneDef.MainSceneId, 0);
    }
}
