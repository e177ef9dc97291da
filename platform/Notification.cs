namespace Platform;

/// <param name="At">Local time.</param>
public sealed record Notification(string Title, string Text, DateTime At);
