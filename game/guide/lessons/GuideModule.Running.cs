using GameEngine;
using Hotfix.Game.Guide;

namespace Hotfix.Game.Modules;

// A lesson is saved as a whole or not at all: the state goes up before it and after it, and periodic uploads pause in between.
public sealed partial class GuideModule
{
    /// <summary>Seconds for which a slow server may keep the player waiting before and after a lesson.</summary>
    private const float UploadPatience = 2;

    /// <summary>The last step of the tutorial, for the statistics.</summary>
    private static readonly (int Group, int Step) _lastStep = (11, 6);

    /// <summary>Ends when the player leaves the island, and the running lesson with it. Null while no island is on screen.</summary>
    private CancellationTokenSource? _visit;

    /// <summary>From the start of a lesson until its end is announced. Lessons that begin meanwhile wait.</summary>
    private bool _isBusy;

    private static PlayerSyncModule Sync => GetModule<PlayerSyncModule>();
    private static EventLogModule EventLog => GetModule<EventLogModule>();

    private CancellationToken VisitToken => _visit?.Token ?? new(canceled: true);

    [Event(EventIdDef.BeforeEnterScene)]
    public void OnBeforeEnterScene(IEvent e)
    {
        _visit?.Cancel();
        _visit = null;
        if (_isBusy)
            Release();
    }

    [Event(EventIdDef.AfterEnterScene)]
    public void OnAfterEnterScene(IEvent e)
    {
        _visit ??= new();
        CheckPassGuideCondition();
        foreach (int groupId in _doingGuideList.FindAll(id => GuideGroupIsComplete(id) && GuideIsBelongScene(id)))
            Announce(groupId); // the game ended between saving its end and saving what follows from it
        StartNextGroup();
    }

    /// <summary>Begins a lesson of the island on screen, or notes it for later while another one is under way.</summary>
    public void InstantlySaveGroup(int groupId)
    {
        if (!GuideIsBelongScene(groupId) || GuideGroupIsComplete(groupId))
            return;
        AddGuideGroupIdToDoingGuideList(groupId);
        if (_isBusy || _visit == null)
            return;
        (_isBusy, _doingGuideGroup) = (true, groupId);
        SaveAndQueue(groupId, _visit.Token).Forget();
    }

    /// <summary>Runs a lesson without any checks, as the console does. One that fails stays begun and runs again at the next visit.</summary>
    public async Task RunGuidGroup(int groupId)
    {
        Logger.Warning(LogTagDef.Guide, "开始执行引导组，{0}", groupId);
        try
        {
            await new GuideGroup(groupId, VisitToken, StartGuideStep, CompleteGuideStep, CompleteGuideGroup).RunGuideGroup();
        }
        catch (Exception error)
        {
            Guard.Report(error, $"Lesson {groupId}");
            if (GuideGroupIsDoing(groupId) && !VisitToken.IsCancellationRequested)
                Release();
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
        // The next lesson may count on the board as this one leaves it.
        var token = VisitToken;
        SetHelpMask(true);
        var upload = SendDataToServer();
        await WaitBriefly(upload, token);
        SetHelpMask(false);
        AnnounceWhenSaved(groupId, upload, token).Forget();
    }

    /// <summary>False when the board does not hold the items that the lesson's row asks for.</summary>
    public static bool CheckGuideCoordinate(int groupId) =>
        GuideUtils.GetGuideGroup(groupId) is not { } group
        || CheckGuideCoordinate(group.Coordinate, group.Goods) && CheckGuideCoordinate(group.Coordinate1, group.Goods1);

    public static bool CheckGuideCoordinate(string coordinate, int goodsId) =>
        goodsId < 1 || GuideUtils.ParseCell(coordinate) is not { } cell || GuideBoard.ItemOn(cell)?.GoodsId == goodsId;

    private async Task SaveAndQueue(int groupId, CancellationToken token)
    {
        SetHelpMask(true);
        await Wait.EndOfFrame(token); // what else the starting event hands out belongs in the saved state
        await WaitBriefly(SendDataToServer(), token);
        OnPauseSendDataToServer();
        GameEvents.Dispatch(EventIdDef.RunGuideGroup, groupId);
    }

    /// <summary>A lesson that does not fit the board is left out, but it ends like any other: tasks and further lessons wait for that.</summary>
    private Task RunGroup(int groupId)
    {
        SetHelpMask(false);
        if (GuideGroupIsComplete(groupId) || !CheckGuideCoordinate(groupId))
            return CompleteGuideGroup(groupId);
        return RunGuidGroup(groupId);
    }

    private async Task AnnounceWhenSaved(int groupId, Task<bool> upload, CancellationToken token)
    {
        while (!await upload)
        {
            Logger.Info(LogTagDef.Guide, "引导完成触发数据上报失败,，doingGuide:{0},saveGuideGroup:{1}", _doingGuideGroup, groupId);
            await Wait.Seconds(AppDef.PlayerDataSyncInterval, token);
            upload = SendDataToServer();
        }
        token.ThrowIfCancellationRequested();
        Release();
        Announce(groupId);
        StartNextGroup();
    }

    private void Announce(int groupId)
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

    /// <summary>No lesson is under way any more, so saving goes on.</summary>
    private void Release()
    {
        (_isBusy, _doingGuideGroup) = (false, 0);
        Sync.ResumeUpload();
    }

    private static Task<bool> SendDataToServer()
    {
        Sync.ResumeUpload();
        return Sync.SyncImmediately();
    }

    private static void OnPauseSendDataToServer() => Sync.PauseUpload();

    private static async Task WaitBriefly(Task upload, CancellationToken token)
    {
        await Task.WhenAny(upload, Wait.Seconds(UploadPatience, token));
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
