/*
 * Keeps _goodsViews in step with the items of the goods module. Views enter the map through
 * CreateGoods, which is called while loading, when catching up after loading and on add events.
 * Removal takes two steps: Remove starts an animation or recycles at once, then ForgetOnceRecycled
 * drops the entry when the view has been recycled. The remaining handlers find a view by id and
 * pass the event on, with a warning in the log when there is none.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Creates, refreshes, pushes and removes the item views.</summary>
public abstract partial class BoardScene
{
    /// <summary>
    /// The class name in a goods row is therefore a bare name, and its type has to be in this
    /// namespace and in the assembly of GoodsView.
    /// </summary>
    private const string GoodsViewNamespace = "Hotfix.Game.Objects.Goods.";

    /// <summary>The item views by entity id. The view of a removed item stays until its last animation has ended.</summary>
    private readonly Dictionary<ulong, GoodsView> _goodsViews = [];

    /// <summary>
    /// Creates the view of the class that the goods row names. Returns null when there is no such class, or when the item was removed or
    /// got another view during the wait.
    /// </summary>
    public async Task<GoodsView?> CreateGoods(GoodsEntity entity, GoodsViewState initState)
    {
        // Also true while a removed item's view is still playing its last animation, so an id
        // cannot get a new view until the old entry is gone.
        if (_goodsViews.ContainsKey(entity.EntityId))
        {
            Logger.Warning(LogTagDef.View, "Create entity {0} twice", entity.EntityId);
            return null;
        }
        // A null or empty class name falls back to the base class, giving
        // "Hotfix.Game.Objects.Goods.GoodsView".
        string className =
            GoodsViewNamespace + (entity.GetStringProperty(GoodsPropertyType.Class) is { Length: > 0 } name ? name : nameof(GoodsView));
        if (
            typeof(GoodsView).Assembly.GetType(className) is not { } type
            || await CreateSubView(type, GoodsLayer, new GoodsViewContext(entity.EntityId, initState)) is not GoodsView view
        )
        {
            Logger.Warning(LogTagDef.View, "Create goods {0} failed", className);
            return null;
        }
        // Everything checked before the wait is checked again here. The comparison is with the
        // entity itself, so a different entity under the same id also counts as removed. The new
        // view is not in the map yet and has to be recycled here, since RecycleAllGoods would not
        // find it.
        if (GoodsModule.GetGoods(entity.EntityId) != entity || _goodsViews.ContainsKey(entity.EntityId))
        {
            view.Recycle();
            return null;
        }
        if (_blockModule.IsContainerLayerChangeGrid(entity.Location))
            view.SetSortingLayerRecursive(SortingLayers.Operation);
        // Registered before the wait for Refresh, so that events arriving during it can already
        // find the view.
        _goodsViews[entity.EntityId] = view;
        view.SetTilePosition(entity.Location);
        await view.Refresh();
        // Hides cells that the block module lists, until OnCompleteGuideGroup shows their items
        // again. The hidden view is still returned and stays in the map.
        if (_blockModule.IsHideGoodsView(entity.Location))
            view.SetVisible(false);
        return view;
    }

    [Event(EventIdDef.GoodsViewAdd)]
    public async Task OnGoodsViewAdd(IEvent e)
    {
        if (!e.TryGetContext<GoodsViewAddContext>(out var added))
            return;
        await Delay(added.Delay);
        // The delay runs once for the whole batch, and the items then appear one after another. An
        // id that has a view already or has lost its entity is skipped without stopping the rest.
        foreach (ulong entityId in added.EntityIds)
        {
            if (_goodsViews.ContainsKey(entityId))
            {
                Logger.Warning(LogTagDef.View, "Try add entity:{0}, view already exist", entityId);
                continue;
            }
            if (GoodsModule.GetGoods(entityId) is not { } entity)
            {
                Logger.Warning(LogTagDef.View, "OnGoodsViewAdd Try get entity:{0}, entity is not exist", entityId);
                continue;
            }
            if (await CreateGoods(entity, added.PlayAppearAnim ? GoodsViewState.Appear : GoodsViewState.Noraml) is not { } view)
                continue;
            if (added.DroppedEffect)
                view.PlayDroppedEffect().Forget();
            // Awaited, so items later in the list are created after ShowInfo has finished.
            if (entityId == added.ShowInfoEntityId)
                await view.ShowInfo();
        }
    }

    /// <summary>Plays the disappear animation of the items in place.</summary>
    [Event(EventIdDef.GoodsViewRemove)]
    public void OnGoodsViewRemove(IEvent e) => Remove(e, static (view, target) => view.PlayRemoveAnim(target));

    /// <summary>Slides the items into the cell of the merge.</summary>
    [Event(EventIdDef.GoodsViewMergeRemove)]
    public void OnGoodsViewMergeRemove(IEvent e) => Remove(e, static (view, target) => view.PlayMergeRemoveAnim(target));

    /// <summary>Recycles the views without an animation.</summary>
    [Event(EventIdDef.GoodsViewDirectRemove)]
    public void OnGoodsViewDirectRemove(IEvent e) =>
        Remove(
            e,
            static (view, _) =>
            {
                view.Interactive = false;
                view.Recycle();
            }
        );

    [Event(EventIdDef.GoodsViewUpdate)]
    public async Task OnGoodsViewUpdate(IEvent e)
    {
        if (e.TryGetContext<IEnumerable<ulong>>(out var entityIds))
            foreach (ulong entityId in entityIds)
                await RefreshGoods(entityId);
    }

    [Event(EventIdDef.SingleGoodsViewUpdate)]
    public async Task OnSingleGoodsViewUpdate(IEvent e)
    {
        if (e.TryGetContext(out ulong entityId))
            await RefreshGoods(entityId);
    }

    /// <summary>Glides pushed items to their new cells.</summary>
    [Event(EventIdDef.GoodsViewBePushed)]
    public void OnGoodsViewBePushed(IEvent e)
    {
        if (e.TryGetContext<IEnumerable<ulong>>(out var entityIds))
            foreach (ulong entityId in entityIds)
                FindToUpdate(entityId)?.Push();
    }

    [Event(EventIdDef.SingleGoodsViewBePushed)]
    public void OnSingleGoodsViewBePushed(IEvent e)
    {
        if (e.TryGetContext(out ulong entityId))
            FindToUpdate(entityId)?.Push();
    }

    /// <summary>Recycles a view whose disappear animation has ended.</summary>
    [Event(SysEventIdDef.GoodsDisappear)]
    public void OnGoodsDisappear(IEvent e) => FindView(IdOf(e), "Try handle disappear entity:{0}, cannot find view")?.Recycle();

    /// <summary>
    /// An event without an id, or an item without a view, ends in a warning and a completed task.
    /// </summary>
    [Event(SysEventIdDef.GoodsClick)]
    public Task OnGoodsClick(IEvent e) => FindView(IdOf(e), "Try click entity:{0}, cannot find view")?.Click() ?? Task.CompletedTask;

    private async Task CreateGoodsViews()
    {
        var entityIds = _goodsModule.GetAllGoods();
        int finished = 0;
        foreach (ulong entityId in entityIds)
        {
            if (GoodsModule.GetGoods(entityId) is not { } entity)
                continue;
            // The result is ignored: an item whose view could not be created still counts as
            // finished, while one whose entity has gone is skipped above without being counted.
            await CreateGoods(entity, GoodsViewState.Noraml);
            SendLoadingEvent(LoadingType.Goods, entityIds.Count, ++finished);
        }
    }

    /// <summary>
    /// The scene receives no events while it loads, but the views that exist already run their timers and automatic drops. This makes up for
    /// the removals, finished work and new items that it has missed.
    /// </summary>
    private async Task CatchUpGoodsViews()
    {
        // Works on a copy, because the map may change while views are recycled or refreshed.
        // Refreshes are started without waiting, and items with neither drops nor a next-goods tip
        // are left as they are.
        foreach (var (entityId, view) in _goodsViews.ToList())
            if (GoodsModule.GetGoods(entityId) is not { } entity)
                view.Recycle();
            else if (entity.HasDrops() || entity.GetBooleanProperty(GoodsPropertyType.IsTipsNextGoods))
                view.Refresh().Forget();
        // Second pass, for items that arrived during loading. CreateGoods is awaited, so the view
        // check is made afresh for each id as its turn comes.
        foreach (ulong entityId in _goodsModule.GetAllGoods())
            if (!_goodsViews.ContainsKey(entityId) && GoodsModule.GetGoods(entityId) is { } entity)
                await CreateGoods(entity, GoodsViewState.Noraml);
    }

    private void RecycleAllGoods()
    {
        foreach (var view in _goodsViews.Values)
            view.Recycle();
        _goodsViews.Clear();
    }

    /// <summary>
    /// Common path of the three remove events, which differ in the action they pass. That action
    /// has to lead to the view being recycled, directly or at the end of its animation, or the
    /// entry stays in the map.
    /// </summary>
    private void Remove(IEvent e, Action<GoodsView, Cell> remove)
    {
        if (!e.TryGetContext<GoodsViewRemoveContext>(out var removed))
            return;
        foreach (ulong entityId in removed.EntityIds)
            if (FindView(entityId, "Try remove entity:{0}, cannot find view") is { } view)
            {
                // With a direct removal the view is already recycled when the wait below begins.
                remove(view, removed.TargetLocation);
                ForgetOnceRecycled(view).Forget();
            }
    }

    private async Task ForgetOnceRecycled(GoodsView view)
    {
        await view.WaitForRecycle(GetDestroyCancellationToken());
        // The id is read from the view after its recycling, so EntityId has to outlast it.
        _goodsViews.Remove(view.EntityId);
    }

    private async Task RefreshGoods(ulong entityId)
    {
        if (FindToUpdate(entityId) is { } view)
            await view.Refresh();
    }

    /// <summary>
    /// Being in the map is not enough: the view must also pass its own truth test, so an entry can
    /// exist and still count as not found. The ContainsKey checks in CreateGoods look at the key
    /// alone.
    /// </summary>
    private GoodsView? FindView(ulong entityId) => _goodsViews.TryGetValue(entityId, out var view) && view ? view : null;

    /// <summary>
    /// The warning is a format string in which {0} receives the entity id.
    /// </summary>
    private GoodsView? FindView(ulong entityId, string warning)
    {
        var view = FindView(entityId);
        if (view is null)
            Logger.Warning(LogTagDef.View, warning, entityId);
        return view;
    }

    private GoodsView? FindToUpdate(ulong entityId) => FindView(entityId, "Try update entity:{0}, cannot find view");

    /// <summary>
    /// Falls back to 0, which callers look up like any other id and which leads to their usual
    /// warning as long as no view has that id.
    /// </summary>
    private static ulong IdOf(IEvent e) => e.TryGetContext(out ulong entityId) ? entityId : 0;
}
