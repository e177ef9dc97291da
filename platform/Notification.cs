namespace Platform;

/// <param name="At">Local time.</param>
/// <param name="Reschedule">The device shows the notification again if the player missed it.</param>
public sealed record Notification(string Title, string Text, DateTime At, bool Reschedule);
