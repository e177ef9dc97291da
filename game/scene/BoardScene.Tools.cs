using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The shovel and the price tag, which the player drags from their buttons onto an item.</summary>
public abstract partial class BoardScene
{
    public const string ShovelDragName = "Shovel",
        SellDragName = "Sell";

    /// <summary>Milliseconds that the shovel digs.</summary>
    private const int ShovelWorkTime = 2000;

    private BoardTool? _shovel,
        _sell;

    [Event(SysEventIdDef.DragSpawningStart)]
    public Task OnDragSpawningStart(IEvent e) => ForTool(e, nameof(OnDragSpawningStart), BeginShovel, BeginSell);

    [Event(SysEventIdDef.DragSpawningMoving)]
    public Task OnDragSpawningMoving(IEvent e) => ForTool(e, nameof(OnDragSpawningMoving), UpdateShovel, UpdateSell);

    [Event(SysEventIdDef.DragSpawningEnd)]
    public Task OnDragSpawningEnd(IEvent e) => ForTool(e, nameof(OnDragSpawningEnd), EndShovel, EndSell);

    /// <summary>The shovel digs, then the item goes. Without a view it goes at once; if the board closes meanwhile, the rules remove it.</summary>
    [Event(EventIdDef.ShovelGoodsRemove)]
    public async Task OnShovelGoodsRemove(IEvent e)
    {
        ulong entityId = IdOf(e);
        if (FindView(entityId, "Cannot find entity view {0}") is { } view)
        {
            view.Leave();
            _shovel?.View.PlayWorkAnim();
            PlaySoundById(SoundIdDef.GoodsRemoveEnd);
            await Delay(ShovelWorkTime);
            GameEvents.Dispatch(EventIdDef.MergeDisappearEffect, new EffectViewEventContext(0, view.Entity.TileOrigin));
        }
        ResetShovel();
        _goodsModule.RemoveSingleGoods(entityId, isDirect: true);
    }

    private Task BeginShovel(DragSpawningContext drag)
    {
        ForAllItems(static view => view.PlayRemovePreview());
        return _shovel!.Begin(drag);
    }

    private Task UpdateShovel(DragSpawningContext drag) => _shovel!.Update(drag);

    private void ResetShovel() => _shovel?.Reset();

    private async Task EndShovel(DragSpawningContext drag)
    {
        ForAllItems(static view => view.StopRemovePreview());
        if (await _shovel!.End(drag) is not (> 0 and var entityId))
            return;
        _shovel.View.StopGlowAnim();
        _goodsModule.ShovelRemoveGoods(entityId);
    }

    private Task BeginSell(DragSpawningContext drag)
    {
        ForAllItems(static view => view.PlaySellPreview());
        return _sell!.Begin(drag);
    }

    private Task UpdateSell(DragSpawningContext drag) => _sell!.Update(drag);

    private void ResetSell() => _sell?.Reset();

    private async Task EndSell(DragSpawningContext drag)
    {
        ForAllItems(static view => view.StopSellPreview());
        if (await _sell!.End(drag) is not (> 0 and var entityId))
            return;
        ResetSell();
        _goodsModule.SellGoods(entityId);
    }

    /// <summary>Runs the step of the dragged tool. Drags are ignored until the tools exist.</summary>
    private Task ForTool(IEvent e, string handler, Func<DragSpawningContext, Task> shovel, Func<DragSpawningContext, Task> sell)
    {
        if (_shovel is null || _sell is null || !e.TryGetContext<DragSpawningContext>(out var drag))
            return Task.CompletedTask;
        Logger.Debug(LogTagDef.View, "{0}", handler);
        return drag.DragName switch
        {
            ShovelDragName => shovel(drag),
            SellDragName => sell(drag),
            _ => Task.CompletedTask,
        };
    }

    private void ForAllItems(Action<GoodsView> action)
    {
        foreach (var view in _goodsViews.Values)
            if (view != null)
                action(view);
    }

    private async Task CreateShovel()
    {
        if (await CreateSubView<ShovelView>(CacheLayer) is { } view)
            _shovel = new(
                this,
                view,
                EventIdDef.ShovelUpdated,
                _goodsModule.RemoveCheck,
                "ID_REMOVE_TITLE",
                "ID_REMOVE_GOODS_CONFIRM",
                NameOf
            );
    }

    private async Task CreateSellView()
    {
        if (await CreateSubView<SellView>(CacheLayer) is { } view)
            _sell = new(this, view, EventIdDef.SellUpdated, _goodsModule.SellCheck, "ID_DIALOG_TITLE_TIPS", "ID_4000080", NameAndPriceOf);
    }

    private string NameOf(ulong entityId) => GoodsUtils.GetGoodsName(GoodsModule.GetGoods(entityId)?.GoodsId ?? 0);

    private string NameAndPriceOf(ulong entityId) =>
        GoodsModule.GetGoods(entityId)?.ExchangeResourceRewards is { Length: > 0 } price
            ? $"{NameOf(entityId)}\n{string.Join('\n', RewardUtils.TravelRewards(price).Select(RewardUtils.Describe))}"
            : NameOf(entityId);

    private void RecycleShovel() => _shovel?.View.Recycle();

    private void RecycleSellView() => _sell?.View.Recycle();
}
