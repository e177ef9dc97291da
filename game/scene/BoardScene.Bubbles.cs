using System.Numerics;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Bubble;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The views of the bubbles, over the board and over windows.</summary>
public abstract partial class BoardScene
{
    private readonly BubbleModule _bubbleModule = GetModule<BubbleModule>();
    private readonly Dictionary<ulong, BubbleItem> _bubbleItem = [];

    [Event(EventIdDef.CreateBubble)]
    public async Task OnCreateBubble(IEvent e)
    {
        if (!e.TryGetContext<BubbleContext>(out var bubble) || await CreateBubbleItem(bubble) is not { } item)
            return;
        if (bubble.Type == BubbleType.SceneBubble)
            item.PlayShowBubbleAnimation();
        else if (bubble.WaitRefreshEventId == BubbleModule.NoEvent)
            item.RefreshIcon();
        else
            item.SetWaitRefreshEvent(bubble.WaitRefreshEventId);
        item.ChangeDataLocation();
    }

    /// <summary>What was won on other islands flies in from a point of the screen.</summary>
    [Event(EventIdDef.CreateOtherSceneBubble)]
    public async Task OnCreateOtherSceneBubble(IEvent e)
    {
        if (!e.TryGetContext<Vector3>(out var screenPoint))
            return;
        var start = UILevel.GetLocalPositionByScreenPoint(UILevel.Object, Flat(screenPoint));
        foreach (var bubble in _bubbleModule.GetAllBubbleData().Where(bubble => bubble.IsOtherSceneFlag).ToList())
        {
            bubble.SetOtherSceneFlag(false);
            (await CreateBubbleItem(bubble))?.DoMoveCenter(start);
        }
    }

    [Event(EventIdDef.BubbleRefreshData)]
    public void OnBubbleRefreshData(IEvent e) => FindBubble(IdOf(e), nameof(OnBubbleRefreshData))?.RefreshIcon();

    [Event(EventIdDef.BubbleMoveToScene)]
    public void OnBubbleToScene(IEvent e) => FindBubble(IdOf(e), nameof(OnBubbleToScene))?.ToScene();

    [Event(EventIdDef.BubbleDelEvent)]
    public void BubbleDelEvent(IEvent e) => _bubbleItem.GetValueOrDefault(IdOf(e))?.DelEvent();

    /// <summary>Ids are unique only on one island. A bubble that this island still has is not the one that was dropped.</summary>
    [Event(EventIdDef.BubbleDropFinish)]
    public void OnBubbleDropFinish(IEvent e)
    {
        ulong bubbleId = IdOf(e);
        if (_bubbleModule.GetBubbleData(bubbleId) != null || FindBubble(bubbleId, nameof(OnBubbleDropFinish)) is not { } item)
            return;
        _bubbleItem.Remove(bubbleId);
        item.AttachTimer(BubbleItem.BurstSeconds, item.Recycle);
    }

    public void BubbleToScene(ulong bubbleId) => _bubbleItem.GetValueOrDefault(bubbleId)?.ToScene();

    /// <summary>For all bubbles that have no view yet. One whose window went with the last scene belongs to the board now.</summary>
    private async Task CreateBubbleViews()
    {
        foreach (var bubble in _bubbleModule.GetAllBubbleData().ToList())
        {
            if (bubble.IsOtherSceneFlag || _bubbleItem.ContainsKey(bubble.BubbleIndex))
                continue;
            bubble.SetBubbleType(BubbleType.SceneBubble);
            await CreateBubbleItem(bubble);
        }
    }

    private async Task<BubbleItem?> CreateBubbleItem(BubbleContext bubble)
    {
        if (_bubbleItem.ContainsKey(bubble.BubbleIndex))
        {
            Logger.Warning(LogTagDef.View, "OnCreateBubble invalid bubble index!");
            return null;
        }
        var canvas = bubble.Type == BubbleType.SceneBubble ? UIObject : UI.GetCanvasByViewLevel(UILevel.Dialog);
        if (await CreateSubView<BubbleItem>(canvas, bubble.BubbleIndex) is not { } item)
            return null;
        item.SetLocalPosition(bubble.LocalPosition);
        return _bubbleItem[bubble.BubbleIndex] = item;
    }

    private BubbleItem? FindBubble(ulong bubbleId, string handler)
    {
        if (!_bubbleItem.TryGetValue(bubbleId, out var item))
            Logger.Warning(LogTagDef.View, "{0} cannot find bubble by id!", handler);
        return item;
    }

    private void RecycleBubbles()
    {
        foreach (var item in _bubbleItem.Values)
            item.Recycle();
        _bubbleItem.Clear();
    }
}
