using Clientproto;
using Google.Protobuf.Collections;
using XlsxConvert.Auto.ActivityConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// All festivals: those of the tables, which open at a level, and those that the server sends. This file loads, opens and saves them. The
/// module has no timer: a festival's entry on the home screen asks for the new state when its countdown ends.
/// </summary>
public sealed partial class ActivityModule : ModuleBase, ISavesState
{
    public const string ActivityPrefabDir = "Assets/Bundles/UI/UIView/Activity/Prefabs/";

    private readonly List<int> _noviceActivities = [];
    private readonly List<int> _openedActivityIds = [];

    /// <summary>Gold for a diamond while prices are taken in gold.</summary>
    public static int DiamondToCoinNum => FunctionUtils.GetIntValue(FunctionIdDef.DiamondExchangeCoin);

    /// <summary>Diamonds for the pass of a local festival.</summary>
    public static int ActivityCost => FunctionUtils.GetIntValue(FunctionIdDef.ActivityCost);

    /// <summary>By id. Nothing is ever removed, so the order is that of arrival: the tables first.</summary>
    public Dictionary<int, ActivityObj> ActDic { get; } = [];

    private static SceneModule Scenes => GetModule<SceneModule>();

    [Event(EventIdDef.EnterGameAfter)]
    public void LoadActivityInfoEvent(IEvent e)
    {
        if (!e.TryGetContext<EnterGameContext>(out var game))
            return;
        RegisterTrigger();
        Merge(game.Data.ActDataList, announcesNew: false);
        SetNoviceFinishedAct(game.Data.NewNoviceFinishActIdList);
        SendPrizesHome();
    }

    [Event(EventIdDef.BeforeEnterScene)]
    public void OnBeforeEnterScene(IEvent e) => SendPrizesHome();

    /// <summary>Merges the festivals that the server sends during play. A new festival opens its window.</summary>
    public void LoadServeActivityInfo(IReadOnlyList<ActData>? actDataList) => Merge(actDataList ?? [], announcesNew: true);

    public void SetNoviceFinishedAct(IEnumerable<int> actIds)
    {
        foreach (int actId in actIds)
            if (ActDic.TryGetValue(actId, out var activity))
                activity.State = ActivityStateType.Over;
    }

    /// <summary>Updates the festival's state from the server clock.</summary>
    public void ChangeActivityState(ActivityObj activity, bool sendEvent)
    {
        var before = activity.State;
        activity.State = GetStateAt(activity, ServerClock.Now);
        if (sendEvent && activity.State != before)
            Announce(activity);
    }

    /// <summary>Opens the local festivals of this level that have not run, up to the first one that is open already.</summary>
    public void CreatNextActivityNovice(int level)
    {
        foreach (int actId in _noviceActivities)
        {
            var activity = ActDic[actId];
            if (activity.State == ActivityStateType.Open)
                return;
            if (activity.State != ActivityStateType.Over || activity.CloseTime <= 0)
                CreatNewActivityNovice(level, activity);
        }
    }

    public bool CreatNewActivityNovice(int level, ActivityObj activity)
    {
        if (level < activity.OpenLevel)
            return false;
        if (level > activity.EndLevel)
        {
            activity.State = ActivityStateType.Over;
            return false;
        }
        long now = ServerClock.Now;
        (activity.State, activity.StartTime, activity.CloseTime) = (ActivityStateType.Open, now, now + activity.Time);
        SendOpenTimeToSever(activity.ActivityId, now);
        AddOpenedActivityIds(activity.ActivityId);
        AddActivityTrigger(activity); // before the refresh, which makes the festival announce itself
        GameEvents.Dispatch(EventIdDef.CreatActivityContent, activity);
        GameEvents.Dispatch(EventIdDef.ActivityOpen, activity.ActivityId);
        GameEvents.Dispatch(EventIdDef.ActivityRefresh, activity.ActivityId);
        return true;
    }

    public void SendOpenTimeToSever(int actId, long openTime) => Report(new PAROpenActivity { ActId = actId, OpenTime = openTime });

    public void AddOpenedActivityIds(int actId)
    {
        if (!_openedActivityIds.Contains(actId))
            _openedActivityIds.Add(actId);
    }

    public IReadOnlyList<int> GetOpenedActivityIds() => _openedActivityIds;

    /// <summary>Whether a festival of this type is running on the current island or, with ignoreScene, on any.</summary>
    public bool HasValidActivity(ActivityType activityType, bool ignoreScene = false)
    {
        foreach (var activity in ActDic.Values)
            if (activity.ActType == activityType && IsRunning(activity) && (ignoreScene || CountsHere(activity)))
                return true;
        return false;
    }

    public bool CheckIsCurrentSceneActivity(int actId) => ActDic.TryGetValue(actId, out var activity) && CountsHere(activity);

    /// <summary>The first festival with an island of its own that is not over.</summary>
    public ActivityObj? GetActivityIslandInfo() =>
        ActDic.Values.FirstOrDefault(activity => activity is { ActType: ActivityType.ActivityIsland, State: not ActivityStateType.Over });

    public IEnumerable<ActData> SaveOpenActData() => _openedActivityIds.Select(actId => ActDic[actId].ToUpload());

    public void SaveOpenActivityIds(RepeatedField<int> actIds)
    {
        actIds.Clear();
        actIds.AddRange(_openedActivityIds);
    }

    public void Save(SetData state)
    {
        state.ActDataList.AddRange(SaveOpenActData());
        SaveOpenActivityIds(state.ActIdList);
    }

    protected override void OnActivate() =>
        GameTables.Reader.TraverseAllRecord<ActivityConf_Activity_Record>(row =>
        {
            if (row is { Classification: (int)ActivityClass.Local, Switch: 1 } && ActDic.TryAdd(row.Id, ActivityObj.FromConfig(row)))
                _noviceActivities.Add(row.Id);
        });

    private void Merge(IReadOnlyList<ActData> list, bool announcesNew)
    {
        if (list.Count == 0)
            return;
        int[] known = [.. ActDic.Keys];
        List<ActivityObj> loaded = [.. list.Select(Load).OfType<ActivityObj>()];
        GameEvents.Dispatch(EventIdDef.ActivityDataLoaded, ActDic);
        foreach (var activity in loaded)
        {
            if (announcesNew && !known.Contains(activity.ActivityId))
                AddActivityTrigger(activity);
            GameEvents.Dispatch(EventIdDef.CreatActivityContent, activity);
            GameEvents.Dispatch(EventIdDef.UpdateActivityProgress, activity.ActivityId);
            GameEvents.Dispatch(EventIdDef.ActivityRefresh, activity.ActivityId);
            AddActivityTrigger(activity);
        }
    }

    /// <summary>Adds or updates one festival. Null for a type or class that the game does not know.</summary>
    private ActivityObj? Load(ActData data)
    {
        if (!Enum.IsDefined((ActivityType)data.ActType))
            return null;
        if (ActDic.TryGetValue(data.ActId, out var activity))
            (activity.StartTime, activity.CloseTime) = (data.OpenTime, data.EndTime);
        else if ((activity = ActivityObj.FromServer(data)) != null)
            ActDic.Add(data.ActId, activity);
        else
            return null;
        var progress = data.CommActData ?? new();
        activity.LoadProgress(progress);
        ChangeActivityState(activity, sendEvent: false);
        if (activity.State == ActivityStateType.Waiting)
            SetAwaited(activity.ActType, activity.ActivityId);
        // The stored flag is 1 while the last offer is due, so a festival that the player never saw makes no offer.
        activity.HasPopUp = activity.State == ActivityStateType.Over && progress.HasPopUp == 0;
        AddOpenedActivityIds(data.ActId);
        return activity;
    }

    private static ActivityStateType GetStateAt(ActivityObj activity, long now) =>
        activity.ActClass switch
        {
            ActivityClass.Pernanment => ActivityStateType.Open,
            ActivityClass.Local when activity.OpenTime <= now && now < activity.CloseTime && !activity.IsPaidOut => ActivityStateType.Open,
            ActivityClass.Sever or ActivityClass.SeverNoLimit when activity.PreviewTime <= now && now < activity.CloseTime => now
            >= activity.OpenTime
                ? ActivityStateType.Open
                : ActivityStateType.Waiting,
            _ => ActivityStateType.Over,
        };

    private static bool IsRunning(ActivityObj activity) =>
        activity.State == ActivityStateType.Open && activity.OpenTime <= ServerClock.Now && activity.IsBeforeEnd;

    private static bool CountsHere(ActivityObj activity) => activity.SceneIds.Contains(Scenes.CurrentSceneId);

    private static void Report(PlayerActionRecord record) => GetModule<PlayerActionReportModule>().AddActionRecord(record);
}
