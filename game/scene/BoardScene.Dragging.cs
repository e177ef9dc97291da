/*
 * Routes drag and merge preview events to the item views they name. The drag handlers look up the
 * view by entity id through FindToUpdate, which logs a warning and gives null when there is none,
 * so a late event for a vanished item does nothing more. The preview handlers share
 * _previewContext, which both marks a preview as running and tells the start loop whether its own
 * preview is still the current one.
 */
using GameEngine;
using Hotfix.Game.Behaviours;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Forwards the steps of an item drag to the views, and shows the merge preview.</summary>
public abstract partial class BoardScene
{
    /// <summary>The merge preview that is being shown, or null.</summary>
    private GoodsViewMergePreviewContext? _previewContext;

    [Event(EventIdDef.GoodsViewMovingBegin)]
    public void OnGoodsViewMovingBegin(IEvent e)
    {
        if (e.TryGetContext<GoodsViewMovingContext>(out var move))
            FindToUpdate(move.EntityId)?.MovingBegin().Forget();
    }

    [Event(EventIdDef.GoodsViewMoving)]
    public async Task OnGoodsViewMoving(IEvent e)
    {
        if (e.TryGetContext<GoodsViewMovingContext>(out var move) && FindToUpdate(move.EntityId) is { } view)
            await view.Moving(move.MovingLocation);
    }

    [Event(EventIdDef.GoodsViewMovingEnd)]
    public void OnGoodsViewMovingEnd(IEvent e)
    {
        if (e.TryGetContext(out ulong entityId))
            FindToUpdate(entityId)?.MovingEnd().Forget();
    }

    /// <summary>The item's glide has reached its cell.</summary>
    [Event(SysEventIdDef.GoodsMovingComplete)]
    public void OnGoodsMovingComplete(IEvent e)
    {
        if (e.TryGetContext(out ulong entityId))
            FindToUpdate(entityId)?.MovingComplete().Forget();
    }

    [Event(EventIdDef.GoodsViewMergePreview)]
    public async Task OnGoodsViewMergePreview(IEvent e)
    {
        if (!e.TryGetContext<GoodsViewMergePreviewContext>(out var preview))
            return;
        // A second preview is dropped, not queued: the end event has to clear the field before
        // another can start.
        if (_previewContext != null)
        {
            Logger.Debug(LogTagDef.View, "GoodsView merge preview is running");
            return;
        }
        // Set before the first wait, so that an end event arriving during the loop knows which
        // items to stop.
        _previewContext = preview;
        foreach (ulong entityId in preview.EntityIds)
        {
            if (_previewContext != preview) // the preview ended during the previous wait
                return;
            if (FindView(entityId, "HandleGoodsViewMergePreview entity:{0}, cannot find view") is { } view)
                await view.StartMergePreview(preview.TargetLocation);
        }
    }

    [Event(EventIdDef.GoodsViewMergePreviewEnd)]
    public void OnGoodsViewMergePreviewEnd(IEvent e)
    {
        if (_previewContext == null)
        {
            Logger.Debug(LogTagDef.View, "GoodsView merge preview is not running");
            return;
        }
        // Goes through the whole list, even when the start loop was cut short. If the end comes
        // while the first of three items is awaited, StopMergePreview also reaches the two that
        // were not started.
        foreach (ulong entityId in _previewContext.EntityIds)
            FindView(entityId, "HandleGoodsViewMergePreviewEnd entity:{0}, cannot find view")?.StopMergePreview(false);
        _previewContext = null;
    }
}
