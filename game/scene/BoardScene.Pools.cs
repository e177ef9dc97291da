using GameEngine;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Common;
using Hotfix.Game.UI.Orders;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Effects and pooled views are created when the scene opens, so that nothing is loaded in the middle of a merge.</summary>
public abstract partial class BoardScene
{
    private const int ViewPreloadCount = 10,
        WorkerPreloadCount = 2,
        GoodsEffectPreloadCount = 20,
        WorkPreloadCount = 5;

    // Pools of idle views.
    private readonly Queue<ResourceAddPopup> _resourceAddPopups = new();
    private readonly Queue<FlyGoodsEffect> _flyGoodsEffects = new();

    // Each of these effects exists once and is moved to where it is played.
    private GoodsAppearEffect? _goodsAppearEffect;
    private GoodsDisappearEffect? _goodsDisappearEffect;
    private FogDisappearEffect? _fogDisappearEffect;
    private SuperMergePopup? _superMergePopup;

    private async Task CreateEffects()
    {
        _goodsAppearEffect = await CreateEffect<GoodsAppearEffect>(GoodsLayer);
        _goodsDisappearEffect = await CreateEffect<GoodsDisappearEffect>(GoodsLayer);
        _fogDisappearEffect = await CreateEffect<FogDisappearEffect>(AirLayer);
        _superMergePopup = await CreateSubView<SuperMergePopup>(UIObject);
        _superMergePopup?.SetVisible(false);
        for (int i = 0; i < ViewPreloadCount; i++)
        {
            Return(_resourceAddPopups, await CreateSubView<ResourceAddPopup>(UIObject));
            Return(_flyGoodsEffects, await CreateSubView<FlyGoodsEffect>(GoodsLayer));
        }
        await Preload<GoodsBaseView>(ViewPreloadCount);
        await Preload<DroppedGoodsEffect>(ViewPreloadCount);
        await Preload<GoodsLockedEffect>(GoodsEffectPreloadCount);
        await Preload<GoodsUnactivatedEffect>(GoodsEffectPreloadCount);
        await Preload<NormalWorkerEffect>(WorkerPreloadCount);
        await Preload<SpiritView>(SpiritPreloadCount);
        await Preload<ActivityWorkEffect>(WorkPreloadCount);
        SendLoadingEvent(LoadingType.Effects);
    }

    /// <summary>Creates an effect, which stays inactive until it is played.</summary>
    private async Task<T?> CreateEffect<T>(Transform layer)
        where T : EffectView
    {
        var effect = await CreateSubView<T>(layer);
        effect?.SetActive(false);
        return effect;
    }

    private void RecycleResourceAddPopups() => RecycleAll(_resourceAddPopups);

    private void RecycleEffects()
    {
        _goodsAppearEffect?.Recycle();
        _goodsDisappearEffect?.Recycle();
        _fogDisappearEffect?.Recycle();
        _superMergePopup?.Recycle();
        RecycleAll(_flyGoodsEffects);
        ViewPool<GoodsBaseView>.Shared.RecycleViews();
        ViewPool<DroppedGoodsEffect>.Shared.RecycleViews();
        ViewPool<GoodsLockedEffect>.Shared.RecycleViews();
        ViewPool<GoodsUnactivatedEffect>.Shared.RecycleViews();
        ViewPool<NormalWorkerEffect>.Shared.RecycleViews();
        ViewPool<ActivityWorkEffect>.Shared.RecycleViews();
    }

    /// <summary>Fills a shared pool from which the item views rent.</summary>
    private Task Preload<T>(int count)
        where T : GameObjectView => ViewPool<T>.Shared.PreloadViews(this, CacheLayer, count);

    /// <summary>Takes an idle view from the pool, or creates one when the pool is empty.</summary>
    private async Task<T?> Rent<T>(Queue<T> pool, Transform parent)
        where T : ObjectView
    {
        if (!pool.TryDequeue(out var view))
            return await CreateSubView<T>(parent);
        view.SetVisible(true);
        return view;
    }

    private static void Return<T>(Queue<T> pool, T? view)
        where T : ObjectView
    {
        if (view == null)
            return;
        view.SetVisible(false);
        pool.Enqueue(view);
    }

    private static void RecycleAll<T>(Queue<T> pool)
        where T : ObjectView
    {
        while (pool.TryDequeue(out var view))
            view.Recycle();
    }
}
