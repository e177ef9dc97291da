/*
 * Runs children in list order, each starting only after the previous one's task completes;
 * cancellation ends the loop.
 */
using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.UI.Plot;

/// <summary>Runs its children one after another.</summary>
[PlotNodeType((int)PlotLogicNodeType.Sequence)]
public sealed class PLNSequence : PlotLogicalNode
{
    /// <summary>
    /// PlotPanel builds the main chain this way, without a table row.
    /// </summary>
    public PLNSequence(PlotContexts contexts, List<PlotNode> children)
        : base(contexts, children) { }

    public PLNSequence(PlotContexts contexts, PlotConf_Plot_Record row)
        : base(contexts, row) { }

    protected override async Task RunChildren()
    {
        foreach (var child in Children)
            await child.Run();
    }
}
