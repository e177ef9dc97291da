/*
 * Turns a story's table rows into a chain of nodes and plays them on one panel. OnOpen builds the
 * shared PlotContexts and the root node, and gives the contexts to the dialogue and character
 * views. Run needs that root, so it must come after opening; it resets the views and starts the
 * chain. Taps go to the root, which passes them to its running children. OnClose disposes of the
 * nodes, and Clear cancels the shared token, which ends a pending Run as cancelled.
 */
using System.Text;
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Plot;

/// <summary>
/// Plays one story. A tap speeds up running animations, or continues after a finished line. Open it with a <see cref="PlotPanelContext"/>.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Plot/Prefabs/PlotPanel.prefab")]
[UIView(UILevel.Window)]
public sealed class PlotPanel : UIPanel
{
    private const float DebugInterval = .1f;

    [Component("/")]
    public UIImage Background = null!;

    /// <summary>Darkens the feet of the characters.</summary>
    [Component("SafeArea/Characters/Shade")]
    public UIImage Shade = null!;

    [SubView("SafeArea/Dialogues")]
    public PlotDialogues Dialogues = null!;

    [SubView("SafeArea/Characters")]
    public PlotCharacters Characters = null!;

    [Component("SafeArea/TextDebugInfo")]
    public UIText TextDebugInfo = null!;

    /// <summary>
    /// Null until OnOpen has accepted its context, so taps and closing tolerate a missing story.
    /// </summary>
    private PlotContexts? _plotContexts;

    private GameTimer? _debugTimer;

    private PlotNode? RootNode => _plotContexts?.RootNode;

    /// <summary>The main chain: the start node and all that follow it, each once.</summary>
    public static PlotNode CreatePlotRootNode(PlotContexts contexts, int plotId, int startNodeId)
    {
        var chain = new List<PlotNode>();
        // A missing row makes CreateNode return null, which ends the chain with the nodes gathered
        // so far.
        for (int id = startNodeId; PlotNode.CreateNode(contexts, plotId, id) is { } node; )
        {
            chain.Add(node);
            id = node.PlotConf!.NextNodeId;
            if (id == 0)
                break;
            // Without this check a loop in the table would add nodes without end. If node 3 leads
            // back to node 2, the chain stays 1, 2, 3.
            if (chain.Exists(taken => taken.PlotConf!.NodeId == id))
            {
                Logger.Error(LogTagDef.Plot, "Story {0} leads back to its node {1}", plotId, id);
                break;
            }
        }
        return new PLNSequence(contexts, chain);
    }

    /// <summary>Completes when the story ends; cancelled if the panel closes before that.</summary>
    public Task Run()
    {
        Reset();
        return RootNode!.Run();
    }

    [ComponentEvent("/", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.None)]
    public void OnBackgroundClick() => RootNode?.Forward();

    public void FadeOut()
    {
        Background.TweenAlpha(0, PlotDef.StageClearDuration);
        Shade.TweenAlpha(0, PlotDef.StageClearDuration);
    }

    public void SetDebugEnabled(bool isEnabled)
    {
        // The old timer is cancelled first, so repeated calls do not leave two running.
        _debugTimer?.Cancel();
        _debugTimer = isEnabled ? AttachTimer(DebugInterval, UpdateDebugInfo, isLooped: true) : null;
        InitializeDebug();
        // Must follow InitializeDebug, which empties and hides the text.
        TextDebugInfo.Object.Active = isEnabled;
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not PlotPanelContext plot)
            throw new ArgumentException("Context must be instance of 'PlotPanelContext'");
        _plotContexts = new(this, plot.PlotId, plot.PlotNodeId);
        _plotContexts.RootNode = CreatePlotRootNode(_plotContexts, plot.PlotId, plot.PlotNodeId);
        Dialogues.SetPlotContexts(_plotContexts);
        Characters.SetPlotContexts(_plotContexts);
        InitializeDebug();
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        // Stops the running nodes, which makes event nodes unsubscribe from the views. Their tasks
        // stay incomplete until Clear cancels the token.
        RootNode?.Dispose();
        return base.OnClose();
    }

    /// <summary>Cancels the story's task only after the panel is gone, because the awaiting code reacts by recycling the panel.</summary>
    protected override void Clear()
    {
        base.Clear();
        _plotContexts?.Cancel();
    }

    public void Reset()
    {
        Characters.Reset();
        Dialogues.Reset();
    }

    private void InitializeDebug() => (TextDebugInfo.Value, TextDebugInfo.Object.Active) = ("", false);

    private void UpdateDebugInfo()
    {
        var info = new StringBuilder("Debug Info:");
        Describe(RootNode!, 0);
        TextDebugInfo.Value = info.ToString();

        void Describe(PlotNode node, int depth)
        {
            info.Append('\n').Append(' ', 4 * depth).Append("- ").Append(node);
            // Only logical nodes have children, so the recursion ends at event nodes.
            foreach (var child in (node as PlotLogicalNode)?.GetRunningNodes() ?? [])
                Describe(child, depth + 1);
        }
    }
}
