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

    private readonly List<IUniversalTrigger> _triggers = [];
    private bool _debugEnable;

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

    /// <summary>Plays a story from its beginning, once the player has closed all windows.</summary>
    public async Task EnterPlotWhenFree(int plotId, CancellationToken token)
    {
        await UTHNonOverlayableCtrl.WaitUntilAvailable(token);
        await EnterPlotAsync(plotId, FirstNodeId).WaitAsync(token);
    }

    [Event(EventIdDef.EnterGameAfter)]
    public void OnEnterGame(IEvent e) => RegisterTriggers();

    protected override void OnDeactivate() => UnRegisterTriggers();

    private void RegisterTriggers()
    {
        UnRegisterTriggers();
        Add(TriggerTypeDef.ActiveAnyArea, UniversalTriggerArgs.Empty, OnActiveArea);
        Add(TriggerTypeDef.MergeGoods, new UTAMergeGoods(0), OnMergeGoods);
        Add(TriggerTypeDef.FinishResourceTree, new UTAFinishResourceTree(0), OnFinishResourceTree);

        void Add(TriggerTypeDef type, UniversalTriggerArgs args, Func<IUniversalTrigger, CancellationToken, Task> handler) =>
            _triggers.Add(
                GetModule<UniversalTriggerModule>().AddTrigger(type, args, new UTHFunctorAsync(handler, TriggerPriorityDef.EnterPlot))
            );
    }

    private void UnRegisterTriggers()
    {
        foreach (var trigger in _triggers)
            GetModule<UniversalTriggerModule>().RemoveTrigger(trigger);
        _triggers.Clear();
    }

    private Task OnActiveArea(IUniversalTrigger trigger, CancellationToken token) =>
        PlayTriggered(AreaTrigger, trigger.GetResult<UTRActiveAnyArea>()?.AreaId, "OnActiveArea trigger plot {0}", token);

    private Task OnMergeGoods(IUniversalTrigger trigger, CancellationToken token) =>
        PlayTriggered(MergeTrigger, trigger.GetResult<UTRMergeGoods>()?.GoodsId, "OnMergeGoods trigger plot {0}", token);

    private Task OnFinishResourceTree(IUniversalTrigger trigger, CancellationToken token) =>
        PlayTriggered(TreeTrigger, trigger.GetResult<UTRFinishResourceTree>()?.GoodsId, "OnFinishResourceTree trigger plot {0}", token);

    private async Task PlayTriggered(int triggerType, int? subjectId, string logText, CancellationToken token)
    {
        if (subjectId is not { } id)
            return;
        Logger.Info(LogTagDef.Game, logText, id);
        if (
            GameTables.Reader.TryGetRecord<PlotConf_Trigger_Record>("TriggerType", triggerType, "TriggerParam", id, out var row)
            && row.PlotId > 0
        )
            await EnterPlotWhenFree(row.PlotId, token);
    }

    private static void ShowHomeParts(bool isShown)
    {
        foreach (var part in _hiddenParts)
            GameEvents.Dispatch(EventIdDef.GMSetUiState, ((int)part, isShown));
    }
}
