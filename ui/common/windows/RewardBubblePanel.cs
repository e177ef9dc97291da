namespace Hotfix.Game.UI.Common.Windows;

/// <summary>A window that gathers the goods it gives in one bubble, and leaves the bubble on the board when it closes.</summary>
public abstract class RewardBubblePanel : ChoicePanel
{
    protected VisitBubble Bubble { get; } = new();

    [Event(EventIdDef.OnUiBubbleClick)]
    public Task OnUiBubbleClick(IEvent e) => e.TryGetContext(out ulong id) && id == Bubble.Id ? CloseSelf() : Task.CompletedTask;

    public Task CloseSelf()
    {
        Bubble.Release();
        return ClosePanel();
    }

    protected override int GetBindingDepth() => 2;

    /// <summary>Also releases a bubble that was made during the close animation.</summary>
    protected override bool OnClose()
    {
        Bubble.Release();
        return base.OnClose();
    }
}
