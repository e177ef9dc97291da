using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Common.Windows;

/// <summary>A window that gathers the goods it gives in one bubble, and leaves the bubble on the board when it closes.</summary>
public abstract class RewardBubblePanel : ChoicePanel
{
    protected readonly BubbleModule BubbleModule = GetModule<BubbleModule>();

    /// <summary>0 while there is no bubble.</summary>
    protected ulong BubbleId;

    /// <summary>A copy of what the bubble holds.</summary>
    protected List<int> BubbleGoods => BubbleModule.GetBubbleData(BubbleId)?.GoodsDrop.GetGoodsDropIds() ?? [];

    [Event(EventIdDef.OnUiBubbleClick)]
    public Task OnUiBubbleClick(IEvent e) => e.TryGetContext<ulong>(out var id) && id == BubbleId ? CloseSelf() : Task.CompletedTask;

    public Task CloseSelf()
    {
        ReleaseBubble();
        return ClosePanel();
    }

    protected override int GetBindingDepth() => 2;

    /// <summary>Also releases a bubble that was made during the close animation.</summary>
    protected override bool OnClose()
    {
        ReleaseBubble();
        return base.OnClose();
    }

    protected void ReleaseBubble()
    {
        if (BubbleModule.GetBubbleData(BubbleId) != null)
            BubbleModule.MoveBubbleToScene(BubbleId);
        BubbleId = 0;
    }
}
