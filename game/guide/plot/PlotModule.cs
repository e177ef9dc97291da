using GameEngine;
using Hotfix.Game.UI.Home;
using Hotfix.Game.UI.Plot;
using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.Modules;

/// <summary>
/// Plays stories on request, and when an area opens, items merge or a tree is felled and the trigger table has a row for it.
/// </summary>
public sealed class PlotModule : ModuleBase
{
    public const int FirstNodeId = 1;

    // The kinds of row in the table of story triggers.
    private const int AreaTrigger = 1,
        MergeTrigger = 2,
        TreeTrigger = 3;

    /// <summary>What stories hide of the home page.</summary>
    private static readonly PagePart[] _hiddenParts = [PagePart.Left, PagePart.Right];

    /// <summary>Preference, for each island: the stories that are still to be told there, such as "11_32".</summary>
    private const string PrefsKeyUntold = "UntoldStories";
    private const char Separator = '_';

    private readonly List<IUniversalTrigger> _triggers = [];
    private bool _debugEnable;

    private static string Uid => GetModule<PlayerModule>().UID;
    private static string Island => $"{GetModule<SceneModule>().CurrentSceneId}";

    /// <summary>Turns on the debug text that lists a story's running nodes.</summary>
    public void SetDebugEnable(bool value) => _debugEnable = value;

    public void EnterPlot(int plotId, int startNodeId) => EnterPlotAsync(plotId, startNodeId).Forget();

    /// <summary>Plays a story and completes when it ends. Returns false when it could not be played to its end.</summary>
    public async Task<bool> EnterPlotAsync(int plotId, int startNodeId)
    {
        PlotPanel? panel = null;
        ShowHomeParts(false);
        try
        {
            panel = await View.CreateTopView<PlotPanel>(GetDestroyToken(), new PlotPanelContext(plotId, startNodeId));
            if (panel == null)
                return false;
            panel.SetDebugEnabled(_debugEnable);
            await panel.Run();
            return true;
        }
        catch (Exception error)
        {
            Guard.Report(error, $"Story {plotId}");
            return false;
        }
        finally
        {
            panel?.Recycle();
            ShowHomeParts(true);
        }
    }

    /// <summary>
    /// Notes a story, which the event that called for it then plays. The note outlives a journey and the end of the game, which drop what is
    /// queued.
    /// </summary>
    public void AddStory(int plotId) => SaveUntold([.. LoadUntold().Union([plotId])]);

    /// <summary>Plays the noted stories of this island, each once the player has closed all windows.</summary>
    private async Task TellStories(CancellationToken token)
    {
        while (LoadUntold() is [var plotId, ..])
        {
            await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
            await EnterPlotAsync(plotId, FirstNodeId).WaitAsync(token);
            SaveUntold(LoadUntold().FindAll(id => id != plotId));
        }
    }

    [Event(EventIdDef.EnterGameAfter)]
    public void OnEnterGame(IEvent e) => RegisterTriggers();

    protected override void OnDeactivate() => UnRegisterTriggers();

    private void RegisterTriggers()
    {
        UnRegisterTriggers();
        var tell = new UTHFunctorAsync((_, token) => TellStories(token), TriggerPriorityDef.EnterPlot);
        Add(TriggerTypeDef.ActiveAnyArea, UniversalTriggerArgs.Empty, new UTHFunctor(OnActiveArea), tell);
        Add(TriggerTypeDef.MergeGoods, new UTAMergeGoods(0), new UTHFunctor(OnMergeGoods), tell);
        Add(TriggerTypeDef.FinishResourceTree, new UTAFinishResourceTree(0), new UTHFunctor(OnFinishResourceTree), tell);
        Add(TriggerTypeDef.GetMainTask, new UTAGetMainTask(0), tell);
        Add(TriggerTypeDef.AfterEnterScene, new UTAAfterEnterScene(0), tell);

        void Add(TriggerTypeDef type, UniversalTriggerArgs args, params UniversalTriggerHandler[] handlers)
        {
            foreach (var handler in handlers)
                _triggers.Add(GetModule<UniversalTriggerModule>().AddTrigger(type, args, handler));
        }
    }

    private void UnRegisterTriggers()
    {
        foreach (var trigger in _triggers)
            GetModule<UniversalTriggerModule>().RemoveTrigger(trigger);
        _triggers.Clear();
    }

    private void OnActiveArea(IUniversalTrigger trigger) =>
        AddTriggered(AreaTrigger, trigger.GetResult<UTRActiveAnyArea>()?.AreaId, "OnActiveArea trigger plot {0}");

    private void OnMergeGoods(IUniversalTrigger trigger) =>
        AddTriggered(MergeTrigger, trigger.GetResult<UTRMergeGoods>()?.GoodsId, "OnMergeGoods trigger plot {0}");

    private void OnFinishResourceTree(IUniversalTrigger trigger) =>
        AddTriggered(TreeTrigger, trigger.GetResult<UTRFinishResourceTree>()?.GoodsId, "OnFinishResourceTree trigger plot {0}");

    private void AddTriggered(int triggerType, int? subjectId, string logText)
    {
        if (subjectId is not { } id)
            return;
        Logger.Info(LogTagDef.Game, logText, id);
        if (
            GameTables.Reader.TryGetRecord<PlotConf_Trigger_Record>("TriggerType", triggerType, "TriggerParam", id, out var row)
            && row.PlotId > 0
        )
            AddStory(row.PlotId);
    }

    private static List<int> LoadUntold() => TableNumber.WholeList(PlayerPrefsUtils.GetString(PrefsKeyUntold, Uid, Island, ""), Separator);

    private static void SaveUntold(List<int> plotIds)
    {
        PlayerPrefsUtils.SetString(PrefsKeyUntold, Uid, Island, string.Join(Separator, plotIds));
        PlayerPrefsUtils.Save();
    }

    private static void ShowHomeParts(bool isShown)
    {
        foreach (var part in _hiddenParts)
            GameEvents.Dispatch(EventIdDef.GMSetUiState, ((int)part, isShown));
    }
}
