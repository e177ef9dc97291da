using GameEngine;
using Hotfix.Game.Guide;

namespace Hotfix.Game.Modules;

// A lesson is saved as a whole or not at all: the state is uploaded before and after it, and periodic uploads pause in between. They go on
// while it waits for open windows, where the player may earn more.
public sealed partial class GuideModule
{
    /// <summary>The longest that the player waits for the uploads before and after a lesson.</summary>
    private const float MaxUploadWaitSeconds = 2;

    /// <summary>The last step of the tutorial, for the statistics.</summary>
    private static readonly (int Group, int Step) _lastStep = (11, 6);

    /// <summary>Cancels the running lesson when the player leaves the island. Null while no island is on screen.</summary>
    private CancellationTokenSource? _sceneSource;

    /// <summary>True from the start of a lesson until its completion event is raised. Lessons that are triggered meanwhile wait.</summary>
    private bool _isBusy;

    private static PlayerSyncModule Sync => GetModule<PlayerSyncModule>();
    private static EventLogModule EventLog => GetModule<EventLogModule>();

    private CancellationToken SceneToken => _sceneSource?.Token ?? new(canceled: true);

    [Event(EventIdDef.BeforeEnterScene)]
    public void OnBeforeEnterScene(IEvent e)
    {
        _sceneSource?.Cancel();
        _sceneSource = null;
        if (_isBusy)
            EndGuiding();
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        _sceneSource ??= new();
        CheckPassGuideCondition();
        foreach (int groupId in _doingGuideList.FindAll(id => GuideGroupIsComplete(id) && GuideIsBelongScene(id)))
            RaiseCompleted(groupId); // the game was closed after the lesson was saved but before its follow-ups were
        StartNextGroup();
    }

    /// <summary>Starts a lesson of the current island, or queues it while another one is running.</summary>
    public void InstantlySaveGroup(int groupId)
    {
        if (TryBegin(groupId))
            SaveAndQueue(groupId, SceneToken).Forget();
    }

    /// <summary>
    /// Runs a lesson without any checks; the console calls this directly. A lesson that fails stays started and runs again the next time
    /// the island is entered.
    /// </summary>
    public async Task RunGuidGroup(int groupId)
    {
        Logger.Warning(LogTagDef.Guide, "开始执行引导组，{0}", groupId);
        try
        {
            await new GuideGroup(groupId, SceneToken, StartGuideStep, CompleteGuideStep, CompleteGuideGroup).RunGuideGroup();
        }
        catch (Exception error)
        {
            Guard.Report(error, $"Lesson {groupId}");
            if (GuideGroupIsDoing(groupId) && !SceneToken.IsCancellationRequested)
            {
                EndGuiding();
                SetHelpMask(false); // also tells the board to show again what it hid
            }
        }
    }

    public async Task CompleteGuideGroup(int groupId)
    {
        _guideList[groupId] = true;
        if (!GuideGroupIsDoing(groupId))
        {
            Logger.Info(
                LogTagDef.Guide,
                "引导出现并行节点,不支持这种做法，检测配置,，doingGuide:{0},saveGuideGroup:{1}",
                _doingGuideGroup,
                groupId
            );
            return;
        }
        // Block taps during the upload, because the next lesson may depend on the board as this one leaves it.
        var token = SceneToken;
        SetHelpMask(true);
        var upload = SendDataToServer();
        await WaitForUpload(upload, token);
        SetHelpMask(false);
        RaiseCompletedWhenSaved(groupId, upload, token).Forget();
    }

    /// <summary>False when the board does not hold the items that the lesson's row asks for.</summary>
    public static bool CheckGuideCoordinate(int groupId) =>
        GuideUtils.GetGuideGroup(groupId) is not { } group
        || CheckGuideCoordinate(group.Coordinate, group.Goods) && CheckGuideCoordinate(group.Coordinate1, group.Goods1);

    public static bool CheckGuideCoordinate(string coordinate, int goodsId) =>
        goodsId < 1 || GuideUtils.ParseCell(coordinate) is not { } cell || GuideBoard.ItemOn(cell)?.GoodsId == goodsId;

    /// <summary>False for a lesson that is known, belongs to another island or has to wait for another one.</summary>
    private bool TryBegin(int groupId)
    {
        if (!GuideIsBelongScene(groupId) || GuideGroupIsComplete(groupId))
            return false;
        AddGuideGroupIdToDoingGuideList(groupId);
        if (_isBusy || _sceneSource == null)
            return false;
        (_isBusy, _doingGuideGroup) = (true, groupId);
        return true;
    }

    private async Task SaveAndQueue(int groupId, CancellationToken token)
    {
        SetHelpMask(true);
        await Wait.EndOfFrame(token); // so that the upload also holds what else the starting event hands out
        await WaitForUpload(SendDataToServer(), token);
        GameEvents.Dispatch(EventIdDef.RunGuideGroup, groupId);
    }

    /// <summary>
    /// A lesson that does not fit the board is skipped but still completes, because tasks and further lessons wait for its event.
    /// </summary>
    private async Task RunGroup(int groupId)
    {
        if (_sceneSource == null || !GuideIsBelongScene(groupId))
            return; // the island was left while this handler was queued; the lesson starts again on return
        if (LacksOrder(groupId))
        {
            await CompleteGuideGroup(groupId); // at once: the board would hide bubbles and spirits for a moment
            return;
        }
        SetHelpMask(true);
        await WaitForUpload(SendDataToServer(), _sceneSource.Token);
        OnPauseSendDataToServer();
        SetHelpMask(false);
        if (GuideGroupIsComplete(groupId) || !CheckGuideCoordinate(groupId))
            await CompleteGuideGroup(groupId);
        else
            await RunGuidGroup(groupId);
    }

    private async Task RaiseCompletedWhenSaved(int groupId, Task<bool> upload, CancellationToken token)
    {
        while (!await upload)
        {
            Logger.Info(LogTagDef.Guide, "引导完成触发数据上报失败,，doingGuide:{0},saveGuideGroup:{1}", _doingGuideGroup, groupId);
            await Wait.Seconds(AppDef.PlayerDataSyncInterval, token);
            upload = SendDataToServer();
        }
        token.ThrowIfCancellationRequested();
        EndGuiding();
        RaiseCompleted(groupId);
        StartNextGroup();
    }

    private void RaiseCompleted(int groupId)
    {
        RemoveGuideGroupIdToDoingGuideList(groupId);
        Triggers.RemoveTrigger(_uts.GetValueOrDefault(groupId));
        GameEvents.Dispatch(EventIdDef.CompleteGuideGroup, groupId);
    }

    private void StartNextGroup()
    {
        if (_isBusy)
            return;
        _doingGuideGroup = GetCurrentSceneDoingGuide();
        InstantlySaveGroup(_doingGuideGroup);
    }

    /// <summary>Clears the running lesson and resumes the periodic uploads.</summary>
    private void EndGuiding()
    {
        (_isBusy, _doingGuideGroup) = (false, 0);
        Sync.ResumeUpload(this);
    }

    private Task<bool> SendDataToServer()
    {
        Sync.ResumeUpload(this);
        return Sync.SyncImmediately();
    }

    private void OnPauseSendDataToServer() => Sync.PauseUpload(this);

    private static async Task WaitForUpload(Task upload, CancellationToken token)
    {
        await Task.WhenAny(upload, Wait.Seconds(MaxUploadWaitSeconds, token));
        token.ThrowIfCancellationRequested();
    }

    private static void SetHelpMask(bool isOn) => GameEvents.Dispatch(EventIdDef.SetGuideHelpMask, isOn);

    private static void StartGuideStep(int groupId, int stepId)
    {
        Logger.Info(LogTagDef.Guide, "Lesson {0}, step {1}", groupId, stepId);
        if (groupId == FirstGroup && stepId == 1)
            EventLog.LogTutorialStart();
        EventLog.LogTutorial(groupId, stepId);
        EventLog.LogGuideStart(groupId, stepId);
    }

    private static void CompleteGuideStep(int groupId, int stepId)
    {
        if ((groupId, stepId) == _lastStep)
            EventLog.LogTutorialFinish();
        EventLog.LogGuideComplete(groupId, stepId);
    }
}
