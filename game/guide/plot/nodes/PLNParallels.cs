using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.UI.Plot;

/// <summary>Runs its children together, until the last has finished.</summary>
[PlotNodeType((int)PlotLogicNodeType.Parallels)]
public sealed class PLNParallels(PlotContexts contexts, PlotConf_Plot_Record row) : PlotLogicalNode(contexts, row)
{
    protected override Task RunChildren() => Task.WhenAll(Children.ConvertAll(child => child.Run()));
}
