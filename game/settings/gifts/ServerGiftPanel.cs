using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Setting;

/// <summary>
/// A window that shows the bubbles of <see cref="ServerGift"/>. They move to the board when it closes; a tap on one closes it.
/// </summary>
public abstract class ServerGiftPanel : ChoicePanel
{
    private readonly BubbleModule _bubbleModule = GetModule<BubbleModule>();
    private readonly List<ulong> _bubbleIdList = [];

    public void OnAddBubble(ulong bubbleId)
    {
        if (bubbleId != 0)
            _bubbleIdList.Add(bubbleId);
    }

    [Event(EventIdDef.OnUiBubbleClick)]
    public Task OnUiBubbleClick(IEvent e) => e.TryGetContext(out ulong id) && _bubbleIdList.Contains(id) ? CloseSelf() : Task.CompletedTask;

    public Task CloseSelf()
    {
        _bubbleModule.MoveBubblesToScene(_bubbleIdList);
        return ClosePanel();
    }

    protected override int GetBindingDepth() => 2;

    /// <summary>A reply may bring another bubble during the close animation.</summary>
    protected override bool OnClose()
    {
        _bubbleModule.MoveBubblesToScene(_bubbleIdList);
        return base.OnClose();
    }
}
