using System.Reflection;
using GameEngine;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.Modules;

/// <summary>
/// Runs handlers when an event passes a trigger's test. Synchronous handlers run at once. The others, mostly windows, are queued and run
/// one at a time from the end of the frame, higher priority first.
/// </summary>
public sealed class UniversalTriggerModule : ModuleBase, IEventListener
{
    private static readonly Dictionary<TriggerTypeDef, Type> _triggerTypeMap = typeof(UniversalTrigger)
        .Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(UniversalTrigger)) && type.IsDefined(typeof(UniversalTriggerTypeAttribute)))
        .ToDictionary(type => type.GetCustomAttribute<UniversalTriggerTypeAttribute>()!.GetTriggerType());

    /// <summary>Seconds in which flying goods arrive and numbers can be read.</summary>
    private const float ShowSeconds = 1.2f;

    /// <summary>Milliseconds that an islander who comes home is seen in addition.</summary>
    private const int ArrivalDelay = 1300;

    private readonly Dictionary<EventIdDef, List<UniversalTrigger>> _eventTriggers = [];
    private readonly Dictionary<EventIdDef, uint> _eventHandles = [];

    /// <summary>Fired triggers with queued handlers that are not yet sorted into a batch.</summary>
    private readonly List<UniversalTrigger> _asyncTriggers = [];
    private readonly List<UniversalTrigger> _waitingTriggers = [];
    private readonly List<UniversalTrigger> _runningTriggers = [];

    /// <summary>Cancels the running queue; null while the queue is idle.</summary>
    private CancellationTokenSource? _asyncSource;

    private double _boardPlaysUntil;

    /// <summary>The game time at which the latest window of the queue has opened.</summary>
    public double LastWindowAt { get; private set; } = double.NegativeInfinity;

    /// <summary>Whether the latest merge, drop or gain on the board still plays. Windows that open by themselves wait for it.</summary>
    public bool IsBoardPlaying => GameLoop.Current.Clock.Time < _boardPlaysUntil;

    private static long Frame => GameLoop.Current.Clock.Frame;

    protected override void OnDeactivate()
    {
        foreach (uint handle in _eventHandles.Values)
            GameEvents.Dispatcher.RemoveEventListener(handle);
        _eventHandles.Clear();
        _eventTriggers.Clear();
        _asyncTriggers.Clear();
        CancelTriggeredHandlers();
    }

    /// <summary>Call it when a window is about to open by itself.</summary>
    public void NoteWindow() => LastWindowAt = GameLoop.Current.Clock.Time;

    [Event(EventIdDef.ResourceAddEffect)]
    public void OnResourceAddEffect(IEvent e)
    {
        if (e.TryGetContext<ResourceAddEventContext>(out var gain))
            KeepInView(gain.Delay);
    }

    [Event(EventIdDef.DropGoodsEffect)]
    public void OnDropGoodsEffect(IEvent e)
    {
        if (e.TryGetContext<DropGoodsContext>(out var drop))
            KeepInView(drop.Delay);
    }

    [Event(EventIdDef.NpcAdd)]
    public void OnNpcAdd(IEvent e) => KeepInView(ArrivalDelay);

    /// <summary>Registers a trigger, which fires on every event that passes until it is removed.</summary>
    public IUniversalTrigger AddTrigger(TriggerTypeDef triggerType, UniversalTriggerArgs triggerArgs, UniversalTriggerHandler handler)
    {
        if (!_triggerTypeMap.TryGetValue(triggerType, out var kind))
            throw new InvalidOperationException($"Unhandled trigger type: {triggerType}");
        var constructor = kind.GetConstructors().Single();
        if (!constructor.GetParameters()[0].ParameterType.IsInstanceOfType(triggerArgs))
            throw new InvalidOperationException($"Create trigger failed, type: {triggerType} does not take {triggerArgs.GetType().Name}");
        var trigger = (UniversalTrigger)constructor.Invoke([triggerArgs, handler]);
        foreach (var eventId in trigger.GetInterestEvents())
        {
            if (!_eventTriggers.TryGetValue(eventId, out var triggers))
            {
                _eventTriggers[eventId] = triggers = [];
                _eventHandles[eventId] = GameEvents.Dispatcher.AddEventListener(this, (int)eventId);
            }
            triggers.Add(trigger);
        }
        return trigger;
    }

    public IUniversalTrigger AddTrigger(
        TriggerTypeDef triggerType,
        UniversalTriggerArgs triggerArgs,
        Func<IUniversalTrigger, CancellationToken, Task> handler
    ) => AddTrigger(triggerType, triggerArgs, new UTHFunctorAsync(handler));

    public IUniversalTrigger AddTrigger(TriggerTypeDef triggerType, UniversalTriggerArgs triggerArgs, Action<IUniversalTrigger> handler) =>
        AddTrigger(triggerType, triggerArgs, new UTHFunctor(handler));

    public IUniversalTrigger AddTrigger(UniversalTriggerContext context) =>
        AddTrigger(context.TriggerType, context.TriggerArgs, context.Handler);

    /// <summary>Returns false when the trigger is not registered. A handler may pass the copy that it was given, and can still read it afterwards.</summary>
    public bool RemoveTrigger(IUniversalTrigger? trigger)
    {
        if (trigger is not UniversalTrigger fired)
            return false;
        var registered = fired.Registered ?? fired;
        bool wasThere = false;
        foreach (var eventId in registered.GetInterestEvents())
        {
            if (!_eventTriggers.TryGetValue(eventId, out var triggers) || !triggers.Remove(registered))
                continue;
            wasThere = true;
            if (triggers.Count > 0)
                continue;
            _eventTriggers.Remove(eventId);
            _eventHandles.Remove(eventId, out uint handle);
            GameEvents.Dispatcher.RemoveEventListener(handle);
        }
        registered.Dispose();
        return wasThere;
    }

    /// <summary>
    /// Cancels the running and waiting handlers when the player leaves the island. Triggers that are not yet sorted into a batch still run.
    /// </summary>
    public void CancelTriggeredHandlers()
    {
        if (_waitingTriggers.Count > 0)
            Logger.Info(
                LogTagDef.Trigger,
                "Triggered handlers canceled, frame: {0}, triggers: \n -{1}",
                Frame,
                string.Join("\n -", _waitingTriggers)
            );
        _waitingTriggers.Clear();
        _runningTriggers.RemoveAll(trigger => trigger.GetHandler() is not UTHSynchronisation);
        _asyncSource?.Cancel();
        _asyncSource = null;
        StartAsyncHandlers();
    }

    // These two feed the developers' debug screen.
    public IReadOnlyCollection<IUniversalTrigger> GetRunningTriggers() => _runningTriggers;

    public IReadOnlyCollection<IUniversalTrigger> GetWaitingTriggers() => _waitingTriggers;

    /// <summary>All conditions are tested before any handler runs, so handlers may add and remove triggers.</summary>
    public void OnEvent(IEvent e)
    {
        if (!_eventTriggers.TryGetValue((EventIdDef)e.GetEventID(), out var triggers))
            return;
        var fired = new List<UniversalTrigger>();
        for (int i = triggers.Count - 1; i >= 0; i--)
            if (triggers[i].HandleEvent(e))
            {
                var trigger = triggers[i].Clone();
                Logger.Info(LogTagDef.Trigger, "Trigger condition passed: {0}, frame: {1}", trigger, Frame);
                fired.Add(trigger);
            }
        if (fired.Count == 0)
            return;
        _asyncTriggers.AddRange(fired.Where(trigger => trigger.GetHandler() is not UTHSynchronisation));
        StartAsyncHandlers();
        RunWaitingProcessHandlers(fired.FindAll(trigger => trigger.GetHandler() is UTHSynchronisation), CancellationToken.None).Forget();
    }

    /// <summary>Keeps windows back for something that begins to play after a delay in milliseconds.</summary>
    private void KeepInView(int delay) =>
        _boardPlaysUntil = Math.Max(_boardPlaysUntil, GameLoop.Current.Clock.Time + delay / 1000f + ShowSeconds);

    private void StartAsyncHandlers()
    {
        if (_asyncSource != null || _asyncTriggers.Count == 0)
            return;
        _asyncSource = new();
        RunAsyncHandlers(_asyncSource.Token).Forget();
    }

    private async Task RunAsyncHandlers(CancellationToken token)
    {
        while (_asyncTriggers.Count > 0)
        {
            await Wait.EndOfFrame(token);
            var batch = _asyncTriggers.ToList();
            _asyncTriggers.Clear();
            await RunWaitingProcessHandlers(batch, token);
            token.ThrowIfCancellationRequested();
        }
        _asyncSource = null;
    }

    private async Task RunWaitingProcessHandlers(List<UniversalTrigger> fired, CancellationToken token)
    {
        if (fired.Count == 0)
            return;
        Logger.Info(LogTagDef.Trigger, $"Sort triggers, count: {fired.Count} \n - {string.Join("\n - ", fired)}");
        var batch = fired.OrderByDescending(trigger => trigger.GetPriority()).ToList();
        _waitingTriggers.AddRange(batch);
        foreach (var trigger in batch)
        {
            if (token.IsCancellationRequested)
                return;
            _waitingTriggers.Remove(trigger);
            _runningTriggers.Add(trigger);
            Logger.Info(LogTagDef.Trigger, $"Trigger processing: {trigger}, frame: {Frame}");
            await Run(trigger, token);
            _runningTriggers.Remove(trigger);
        }
    }

    /// <summary>Catches errors and cancellation, so that a failing handler does not stop those behind it.</summary>
    private static async Task Run(UniversalTrigger trigger, CancellationToken token)
    {
        try
        {
            await trigger.HandlerTrigger(token);
        }
        catch (OperationCanceledException) { }
        catch (Exception error)
        {
            Logger.Error(LogTagDef.Trigger, "Exception occured during trigger callback: {0}", error);
        }
    }
}
