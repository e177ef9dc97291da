using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.UI.Plot;

/// <summary>A node that shows something on the story's panel.</summary>
public abstract class PlotEventNode(PlotContexts contexts, PlotConf_Plot_Record row) : PlotNode(contexts, row)
{
    protected PlotConf_Plot_Record Row => PlotConf!;
    protected PlotCharacters Characters => Contexts.View.Characters;
    protected PlotDialogues Dialogues => Contexts.View.Dialogues;

    /// <summary>Unsubscribes from the panel's events.</summary>
    protected abstract void Reset();

    protected sealed override void OnFinish() => Reset();

    protected sealed override void OnCancel() => Reset();

    /// <summary>Logs an invalid row and finishes the node, so that the story continues.</summary>
    protected void Skip(string message, params ReadOnlySpan<object?> args)
    {
        LogError(message, args);
        Finish();
    }

    protected void SkipForInvalidParams() =>
        Skip(
            "Invalid common params: {0}, nodeType: {1}, plotId: {2}, nodeId: {3}",
            Row.CommonParams,
            GetType().Name,
            Row.PlotId,
            Row.NodeId
        );
}
