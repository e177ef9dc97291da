using Game.Constant;
using GameEngine;
using Ostrel.Core.Base;
using Ostrel.Core.Events;
using Ostrel.Core.Loggers;
using Platform;

namespace Game;

/// <summary>Also tells when the game goes to the background and comes back, since that is when messages are planned and dropped.</summary>
public sealed class NotificationController(INotifications notifications, IEventDispatcher dispatcher) : BaseObject, INotificationController
{
    public void SendNotification(string title, string body, DateTime deliveryTime) => notifications.Schedule(title, body, deliveryTime);

    public void CancelAllNotifications() => notifications.CancelAll();

    public void Dump()
    {
        foreach (var (title, text, at) in notifications.Scheduled)
            Logger.Info(LogTagDef.Game, $"Notification at {at:u}: {title}, {text}");
    }

    protected override void OnCreate() => GameLoop.Current.Application.MinimisedChanged += Tell;

    protected override void OnDestroy() => GameLoop.Current.Application.MinimisedChanged -= Tell;

    private void Tell(bool minimised) =>
        dispatcher.DispatchEvent((int)(minimised ? SysEventIdDef.NotificationOnBackground : SysEventIdDef.NotificationOnForeground));
}
