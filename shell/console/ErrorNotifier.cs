using System.Collections.Concurrent;
using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.UI;

namespace Game.Development;

/// <summary>Shows each logged error for a moment, one after the other. A tap opens the console.</summary>
public sealed class ErrorNotifier : Component, IUpdated
{
    /// <summary>The queue is concurrent because errors are logged from any thread.</summary>
    private readonly ConcurrentQueue<Logger.LogContext> _waiting = new();
    private SceneObject _root = null!;
    private Text _content = null!;
    private double _end;

    public bool EnableNotifier
    {
        get => Enabled;
        set => Enabled = value;
    }

    /// <summary>Also advances the popup to the next queued error.</summary>
    public void OpenConsole()
    {
        ShowNext();
        Console.Open();
    }

    public void Update()
    {
        if (GameLoop.Current.Clock.RealTime >= _end)
            _root.Active = ShowNext();
    }

    protected override void OnAwake()
    {
        _root = Object.Find("Error")!;
        _root.GetComponent<UIButton>()!.Clicked.Add(OpenConsole);
        _content = _root.Find("Text")!.GetComponent<Text>()!;
        _content.ReadsMarks = false;
    }

    protected override void OnEnabled() => Logger.OnLogReceived += OnLogReceived;

    protected override void OnDisabled()
    {
        Logger.OnLogReceived -= OnLogReceived;
        _root.Active = false;
    }

    private bool ShowNext()
    {
        if (!_waiting.TryDequeue(out var error))
            return false;
        Transform.SetAsLastSibling();
        _content.Value = $"[{error.Tag}] {error.Content}";
        _end = GameLoop.Current.Clock.RealTime + ConsoleSetting.NotifierDisplayDuration;
        return true;
    }

    private void OnLogReceived(Logger.LogContext entry)
    {
        if (entry.Level >= LogLevelDef.Error)
            _waiting.Enqueue(entry);
    }
}
