using System.Diagnostics;
using System.Reflection;
using XlsxConvert.Auto.PlotConf;

namespace Hotfix.Game.UI.Plot;

/// <summary>A node of a story's graph. It runs once, and code that awaits it continues synchronously inside <see cref="Finish"/>.</summary>
/// <param name="row">Null for the root.</param>
public abstract class PlotNode(PlotContexts contexts, PlotConf_Plot_Record? row) : IDisposable
{
    private static readonly Dictionary<int, Type> _plotNodeTypeTable = typeof(PlotNode)
        .Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(PlotNode)) && type.IsDefined(typeof(PlotNodeTypeAttribute)))
        .ToDictionary(type => type.GetCustomAttribute<PlotNodeTypeAttribute>()!.GetTypeId());

    private readonly TaskCompletionSource _completionSource = new();

    public PlotConf_Plot_Record? PlotConf { get; } = row;
    public bool Running { get; private set; }

    /// <summary>True while the node is handling a tap; further taps are ignored until it calls <see cref="ForwardFinish"/>.</summary>
    public bool Forwarding { get; private set; }

    protected PlotContexts Contexts { get; } = contexts ?? throw new ArgumentNullException(nameof(contexts));

    /// <summary>Creates the node for a row; logs an error and returns null when the row is missing.</summary>
    public static PlotNode? CreateNode(PlotContexts contexts, int plotId, int nodeId)
    {
        if (contexts.ConfigReader.GetRecord<PlotConf_Plot_Record>("PlotId", plotId, "NodeId", nodeId) is not { } row)
            return null;
        return _plotNodeTypeTable.TryGetValue(row.NodeType, out var type)
            ? (PlotNode)Activator.CreateInstance(type, contexts, row)!
            : throw new InvalidOperationException($"Unhandled plot node type: {row.NodeType}");
    }

    /// <summary>Parses numbers joined by "|". Pieces that are not numbers are logged and skipped.</summary>
    public static List<int> ParseStringParams(string value)
    {
        var numbers = new List<int>();
        foreach (string piece in value.Split('|'))
            if (TableNumber.Truncated(piece) is { } number)
                numbers.Add(number);
            else
                LogError("Param parse error, raw params: {0}, parsing: {1}, exception: {2}", value, piece, "not a number");
        return numbers;
    }

    /// <summary>A node that fails is logged and finished, so that the story plays on.</summary>
    public Task Run()
    {
        if (!Running && !_completionSource.Task.IsCompleted)
        {
            Running = true;
            Contexts.RunningNodes.Add(this);
            try
            {
                OnRun();
            }
            catch (Exception error)
            {
                LogError("Plot node failed, {0}: {1}", this, error);
                Finish();
            }
        }
        return _completionSource.Task.WaitAsync(Contexts.Token);
    }

    /// <summary>Passes a tap to the node, unless it is still handling the last one.</summary>
    public void Forward()
    {
        if (!Running || Forwarding)
            return;
        Forwarding = true;
        OnForward();
    }

    /// <summary>Stops the node without completing its task.</summary>
    public void Cancel()
    {
        if (!Running)
            return;
        Stop();
        OnCancel();
    }

    public void Finish()
    {
        if (!Running)
            return;
        Stop();
        OnFinish();
        _completionSource.TrySetResult();
    }

    /// <summary>The node is ready for the next tap.</summary>
    public void ForwardFinish() => Forwarding = false;

    public void Dispose()
    {
        Cancel();
        OnDispose();
        GC.SuppressFinalize(this);
    }

    public override string ToString() =>
        $"PlotId: {PlotConf?.PlotId}, NodeId: {PlotConf?.NodeId}, Running: {Running}, Forwarding: {Forwarding}";

    protected abstract void OnRun();

    protected abstract void OnForward();

    protected abstract void OnCancel();

    protected virtual void OnFinish() { }

    protected virtual void OnDispose() { }

    protected static void LogError(string message, params ReadOnlySpan<object?> args) => Logger.Error(LogTagDef.Plot, message, args);

    protected static void LogWarning(string message, params ReadOnlySpan<object?> args) => Logger.Warning(LogTagDef.Plot, message, args);

    [Conditional("DEBUG")]
    protected static void Log(string message, params ReadOnlySpan<object?> args) => Logger.Info(LogTagDef.Plot, message, args);

    private void Stop()
    {
        Running = Forwarding = false;
        Contexts.RunningNodes.Remove(this);
    }
}
