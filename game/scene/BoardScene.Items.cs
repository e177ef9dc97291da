using GameEngine;
using Hotfix.Game.Objects.Goods;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Items come, change, step aside and go.</summary>
public abstract partial class BoardScene
{
    private const string GoodsViewNamespace = "Hotfix.Game.Objects.Goods.";

    /// <summary>By the ids of their items. The view of a removed item stays until its last animation has ended.</summary>
    private readonly Dictionary<ulong, GoodsView> _goodsViews = [];

    /// <summary>The class of the view is named by the goods. Null when there is none, or when the item went while its view was made.</summary>
    public async Task<GoodsView?> CreateGoods(GoodsEntity entity, GoodsViewState initState)
    {
        if (_goodsViews.ContainsKey(entity.EntityId))
        {
            Logger.Warning(LogTagDef.View, "Create entity {0} twice", entity.EntityId);
            return null;
        }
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
        if (GetGoods(entity.EntityId) != entity)
        {
            view.Recycle();
            return null;
        }
        if (_blockModule.IsContainerLayerChangeGrid(entity.Location))
            view.SetSortingLayerRecursive(SortingLayers.Operation);
        _goodsViews[entity.EntityId] = view;
        view.SetTilePosition(entity.Location);
        await view.Refresh();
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
        foreach (ulong entityId in added.EntityIds)
        {
            if (_goodsViews.ContainsKey(entityId))
            {
                Logger.Warning(LogTagDef.View, "Try add entity:{0}, view already exist", entityId);
                continue;
            }
            if (GetGoods(entityId) is not { } entity)
            {
                Logger.Warning(LogTagDef.View, "OnGoodsViewAdd Try get entity:{0}, entity is not exist", entityId);
                continue;
            }
            if (await CreateGoods(entity, added.PlayAppearAnim ? GoodsViewState.Appear : GoodsViewState.Noraml) is not { } view)
                continue;
            if (added.DroppedEffect)
                view.PlayDroppedEffect().Forget();
            if (entityId == added.ShowInfoEntityId)
                await view.ShowInfo();
        }
    }

    /// <summary>They vanish where they stand.</summary>
    [Event(EventIdDef.GoodsViewRemove)]
    public void OnGoodsViewRemove(IEvent e) => Remove(e, static (view, target) => view.PlayRemoveAnim(target));

    /// <summary>They fly to the place of the merge.</summary>
    [Event(EventIdDef.GoodsViewMergeRemove)]
    public void OnGoodsViewMergeRemove(IEvent e) => Remove(e, static (view, target) => view.PlayMergeRemoveAnim(target));

    /// <summary>They are gone at once.</summary>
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
        if (e.TryGetContext<ulong>(out var entityId))
            await RefreshGoods(entityId);
    }

    /// <summary>They make room for another one.</summary>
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
        if (e.TryGetContext<ulong>(out var entityId))
            FindToUpdate(entityId)?.Push();
    }

    /// <summary>The farewell of an item has ended.</summary>
    [Event(SysEventIdDef.GoodsDisappear)]
    public void OnGoodsDisappear(IEvent e) => FindView(IdOf(e), "Try handle disappear entity:{0}, cannot find view")?.Recycle();

    [Event(SysEventIdDef.GoodsClick)]
    public Task OnGoodsClick(IEvent e) => FindView(IdOf(e), "Try click entity:{0}, cannot find view")?.Click() ?? Task.CompletedTask;

    private async Task CreateGoodsViews()
    {
        var entityIds = _goodsModule.GetAllGoods();
        int finished = 0;
        foreach (ulong entityId in entityIds)
        {
            if (GetGoods(entityId) is not { } entity)
                continue;
            await CreateGoods(entity, GoodsViewState.Noraml);
            SendLoadingEvent(LoadingType.Goods, entityIds.Count, ++finished);
        }
    }

    /// <summary>The scene hears no events while it loads, so it misses the removal of an item whose time runs out just then.</summary>
    private void RecycleOrphanViews()
    {
        foreach (var (entityId, view) in _goodsViews)
            if (GetGoods(entityId) is null)
                view.Recycle();
    }

    private void RecycleAllGoods()
    {
        foreach (var view in _goodsViews.Values)
            view.Recycle();
        _goodsViews.Clear();
    }

    private void Remove(IEvent e, Action<GoodsView, Cell> farewell)
    {
        if (!e.TryGetContext<GoodsViewRemoveContext>(out var removed))
            return;
        foreach (ulong entityId in removed.EntityIds)
            if (FindView(entityId, "Try remove entity:{0}, cannot find view") is { } view)
            {
                farewell(view, removed.TargetLocation);
                ForgetOnceRecycled(view).Forget();
            }
    }

    private async Task ForgetOnceRecycled(GoodsView view)
    {
        await view.WaitForRecycle(GetDestroyCancellationToken());
        _goodsViews.Remove(view.EntityId);
    }

    private async Task RefreshGoods(ulong entityId)
    {
        if (FindToUpdate(entityId) is { } view)
            await view.Refresh();
    }

    private GoodsView? FindView(ulong entityId) => _goodsViews.TryGetValue(entityId, out var view) && view ? view : null;

    private GoodsView? FindView(ulong entityId, string complaint)
    {
        var view = FindView(entityId);
        if (view is null)
            Logger.Warning(LogTagDef.View, complaint, entityId);
        return view;
    }

    private GoodsView? FindToUpdate(ulong entityId) => FindView(entityId, "Try update entity:{0}, cannot find view");

    private static ulong IdOf(IEvent e) => e.TryGetContext<ulong>(out var entityId) ? entityId : 0;
}
