namespace Hotfix.Game.UI.Plot;

/// <summary>What the nodes of one running story share.</summary>
public sealed class PlotContexts(PlotPanel view, int plotId, int plotNodeId)
{
    private readonly CancellationTokenSource _tokenSource = new();

    public PlotPanel View { get; } = view;
    public int PlotId { get; } = plotId;

    /// <summary>The node at which the story begins.</summary>
    public int PlotNodeId { get; } = plotNodeId;
    public PlotNode? RootNode { get; set; }
    public IEventDispatcher EventDispatcher { get; } = GameEvents.Dispatcher;
    public IConfigReader ConfigReader { get; } = GameTables.Reader;
    public CancellationToken Token => _tokenSource.Token;

    /// <summary>The running nodes, in the order in which they started.</summary>
    public List<PlotNode> RunningNodes { get; } = [];

    /// <summary>The characters on the stage, in the order in which they entered.</summary>
    public List<(int CharacterId, PlotCharacterPosition Position)> CharactersOnStage { get; } = [];

    /// <summary>Ends the task of every node as cancelled.</summary>
    public void Cancel() => _tokenSource.Cancel();
}
