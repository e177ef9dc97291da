using GameEngine;
using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.UI.Plot;

/// <summary>A node that runs other nodes and passes taps on to them.</summary>
public abstract class PlotLogicalNode : PlotNode
{
    protected PlotLogicalNode(PlotContexts contexts, List<PlotNode> children)
        : base(contexts, null) => Children = children ?? throw new ArgumentNullException(nameof(children));

    /// <summary>Creates the children that the row lists; their own <c>NextNodeId</c> is ignored.</summary>
    protected PlotLogicalNode(PlotContexts contexts, PlotConf_Plot_Record row)
        : base(contexts, row) => Children = CreateChildren(contexts, row);

    protected List<PlotNode> Children { get; }

    public List<PlotNode> GetRunningNodes() => Children.FindAll(child => child.Running);

    public override string ToString() =>
        $"PlotId: {PlotConf?.PlotId.ToString() ?? "<None>"}, NodeId: {PlotConf?.NodeId.ToString() ?? "<None>"},"
        + $" Running: {Running}, Forwarding: {Forwarding}, Child Count: {Children.Count}";

    protected abstract Task RunChildren();

    protected sealed override void OnRun() => RunAndFinish().Forget();

    /// <summary>Forwards a tap to a snapshot of the running children, so that a node started by this tap does not get it too.</summary>
    protected sealed override void OnForward()
    {
        GetRunningNodes().ForEach(child => child.Forward());
        ForwardFinish();
    }

    protected sealed override void OnCancel() => Children.ForEach(child => child.Cancel());

    protected sealed override void OnDispose()
    {
        Children.ForEach(child => child.Dispose());
        Children.Clear();
    }

    private List<PlotNode> CreateChildren(PlotContexts contexts, PlotConf_Plot_Record row) =>
        [.. ParseStringParams(row.CommonParams).Select(id => CreateNode(contexts, row.PlotId, id)).OfType<PlotNode>()];

    private async Task RunAndFinish()
    {
        await RunChildren();
        Finish();
    }
}
