using System.Collections.Concurrent;
using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.UI;

namespace Game.Development;

/// <summary>Shows each logged error for a moment, one after the other. A tap opens the console.</summary>
public sealed class ErrorNotifier : Component, IUpdated
{
    private const float DisplaySeconds = 3;

    private SceneObject _root = null!;

    /// <summary>Errors come from any thread.</summary>
    private readonly ConcurrentQueue<Logger.LogContext> _waiting = new();
    private double _end;

    public void Update()
    {
        if (GameLoop.Current.Clock.Time < _end)
            return;
        _root.Active = _waiting.TryDequeue(out var error);
        if (!_root.Active)
            return;
        Transform.SetAsLastSibling();
        _root.Find("Text")!.GetComponent<Text>()!.Value = error.Content;
        _end = GameLoop.Current.Clock.Time + DisplaySeconds;
    }

    protected override void OnAwake()
    {
        _root = Object.Find("Error")!;
        _root.GetComponent<UIButton>()!.Clicked.Add(() => GetComponent<Console>()!.Open());
    }

    protected override void OnEnabled() => Logger.OnLogReceived += OnLogReceived;

    protected override void OnDisabled()
    {
        Logger.OnLogReceived -= OnLogReceived;
        _root.Active = false;
    }

    private void OnLogReceived(Logger.LogContext entry)
    {
        if (entry.Level >= LogLevelDef.Error)
            _waiting.Enqueue(entry);
    }
}
