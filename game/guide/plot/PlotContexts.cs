namespace Hotfix.Game.UI.Plot;

/// <summary>What the nodes of one running story share.</summary>
public sealed class PlotContexts(PlotPanel view)
{
    private readonly CancellationTokenSource _tokenSource = new();

    public PlotPanel View { get; } = view;
    public CancellationToken Token => _tokenSource.Token;

    /// <summary>In the order of their entry.</summary>
    public List<(int CharacterId, PlotCharacterPosition Position)> CharactersOnStage { get; } = [];

    /// <summary>Ends the task of every node as cancelled.</summary>
    public void Cancel() => _tokenSource.Cancel();
}
