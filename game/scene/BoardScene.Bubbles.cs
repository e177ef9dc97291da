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

    /// <summary>Flies in the bubbles with goods won on other islands, starting at the screen point of the event.</summary>
    [Event(EventIdDef.CreateOtherSceneBubble)]
    public async Task OnCreateOtherSceneBubble(IEvent e)
    {
        if (e.GetContext() is not Vector3 screenPoint)
        {
            Logger.Error(LogTagDef.View, "OnCreateOtherSceneBubble invalid context!");
            return;
        }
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

    /// <summary>
    /// Bubble ids are unique only within an island. If the current island still has this id, the event is about another island's bubble.
    /// </summary>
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

    /// <summary>
    /// Creates the missing bubble views. A bubble whose window closed with the previous scene becomes a bubble over the board. One that the
    /// player left out of the first view comes to its middle, because nothing else leads there.
    /// </summary>
    private async Task CreateBubbleViews()
    {
        foreach (var bubble in _bubbleModule.GetAllBubbleData().ToList())
        {
            if (bubble.IsOtherSceneFlag || _bubbleItem.ContainsKey(bubble.BubbleIndex))
                continue;
            bubble.SetBubbleType(BubbleType.SceneBubble);
            if (
                await CreateBubbleItem(bubble) is { } item
                && !IsUIInScreen(BoardCamera.WorldToScreen(item.Transform.Position), default, out _)
            )
                item.DoMoveCenter(item.Transform.LocalPosition);
        }
    }

    private async Task<BubbleItem?> CreateBubbleItem(BubbleContext bubble)
    {
        if (_bubbleItem.ContainsKey(bubble.BubbleIndex))
        {
            Logger.Warning(LogTagDef.View, "OnCreateBubble invalid bubble index!");
            return null;
        }
        bool isOverBoard = bubble.Type == BubbleType.SceneBubble;
        if (
            await CreateSubView<BubbleItem>(isOverBoard ? UIObject : UI.GetCanvasByViewLevel(UILevel.Dialog), bubble.BubbleIndex)
            is not { } item
        )
            return null;
        if (isOverBoard)
        {
            item.PlaceOverBoard(bubble.LocalPosition);
            ShowOutsideOfLessons(item);
        }
        else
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
