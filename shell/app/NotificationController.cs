/*
 * Passes notification requests on to the platform and turns the window's minimised state into game
 * events. OnCreate registers the channel and subscribes to MinimisedChanged, and OnDestroy
 * unsubscribes; in between, each change is dispatched for listeners to react to.
 */
using Game.Constant;
using GameEngine;
using Ostrel.Core.Base;
using Ostrel.Core.Events;
using Ostrel.Core.Loggers;
using Platform;

namespace Game;

/// <summary>Also dispatches the background and foreground events, at which notifications are scheduled and cancelled.</summary>
public sealed class NotificationController(INotifications notifications, IEventDispatcher dispatcher) : BaseObject, INotificationController
{
    private static readonly NotificationChannel _channel = new("game_channel0", "Default Game Channel", "Generic notifications");

    public void SendNotification(string title, string body, DateTime deliveryTime, bool reschedule = false) =>
        notifications.Schedule(new(title, body, deliveryTime, reschedule));

    public void CancelAllNotifications() => notifications.CancelAll();

    public void Dump()
    {
        // The discarded fourth part is the reschedule flag.
        foreach (var (title, text, at, _) in notifications.Scheduled)
            Logger.Info(LogTagDef.Game, $"Notification at {at:u}: {title}, {text}");
    }

    protected override void OnCreate()
    {
        notifications.AddChannel(_channel);
        GameLoop.Current.Application.MinimisedChanged += OnMinimisedChanged;
    }

    /// <summary>
    /// The application object would otherwise keep this controller reachable and go on calling it
    /// after its end.
    /// </summary>
    protected override void OnDestroy() => GameLoop.Current.Application.MinimisedChanged -= OnMinimisedChanged;

    /// <summary>
    /// Minimising (true) dispatches NotificationOnBackground, and restoring (false)
    /// NotificationOnForeground.
    /// </summary>
    private void OnMinimisedChanged(bool minimised) =>
        dispatcher.DispatchEvent((int)(minimised ? SysEventIdDef.NotificationOnBackground : SysEventIdDef.NotificationOnForeground));
}
