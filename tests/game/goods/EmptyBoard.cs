/*
 * Starts the whole game without a window of its own rules: the apps, the main island's scene with
 * its canvases and camera, and the pools that views of goods are taken from. Nothing moves by
 * itself. Await, Tap and Seconds step the loop, and all asynchronous work gets done only in those
 * steps. Items are made by NewItem and become visible through Show, while Events collects what is
 * raised from the end of the constructor on. Dispose has to be called, as the apps and pools are
 * shared by the process.
 */
using System.Numerics;
using Game;
using Game.Constant;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Views;
using Hotfix.Game.Entities;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Common;

namespace Tests.Game.Goods;

/// <summary>The place of the main island with nothing on it but what a test puts there, with the shipped content, on a clock that it steps.</summary>
public sealed class EmptyBoard : IDisposable
{
    private readonly TestLoop _loop = new(content: true);

    public EmptyBoard()
    {
        GameApp.Instance().Initialize();
        _loop.Step();
        // The app has to be running before the clock is set, because the offset is kept by its
        // network manager.
        Await(HotfixApp.Instance().Start());
        Now = 1_700_000_000;
        Ground = (Island)Await(View.CreateTopView(typeof(Island), default, "Assets/Bundles/Scenes/Home/Home.prefab"))!;
        foreach (
            int id in Enum.GetValues<EventIdDef>()
                .Select(id => (int)id)
                .Concat(Enum.GetValues<SysEventIdDef>().Select(id => (int)id))
                .Distinct()
        )
            GameEvents.Dispatcher.AddEventListener(e => Events.Add((id, e.GetContext())), id);
    }

    public Island Ground { get; }

    /// <summary>All that was raised, with what came along.</summary>
    public List<(int Id, object? Context)> Events { get; } = [];

    /// <summary>The server's clock.</summary>
    public long Now
    {
        get => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();
        // Only the offset to the real stamp is stored, so the clock starts from the given value
        // and goes on with the loop.
        set =>
            HotfixApp
                .Instance()
                .GetNetworkManager()
                .SetStampOffset(value - HotfixApp.Instance().GetNetworkManager().GetRealGameServerStamp());
    }

    public static GoodsEntity NewItem(int goodsId, GoodsState state = GoodsState.Normal, Cell cell = default)
    {
        var item = HotfixApp.Instance().GetEntityManager().CreateEntity<GoodsEntity>(new GoodsEntityContext(goodsId, cell))!;
        item.State = state;
        return item;
    }

    /// <summary>As the board scene does it.</summary>
    public GoodsView Show(GoodsEntity item, GoodsViewState state = GoodsViewState.Noraml)
    {
        // The Class property names the view's type, and an empty one means a plain GoodsView. A
        // name without a type in that namespace cannot be shown.
        string name = item.GetStringProperty(GoodsPropertyType.Class);
        var type = typeof(GoodsView).Assembly.GetType("Hotfix.Game.Objects.Goods." + (name.Length > 0 ? name : nameof(GoodsView)))!;
        var view = (GoodsView)Await(Ground.CreateSubView(type, Ground.GoodsLayer, new GoodsViewContext(item.EntityId, state)))!;
        // The view is placed first and refreshed afterwards, and it is handed out only when the
        // refresh is complete.
        view.SetTilePosition(item.Location);
        Await(view.Refresh());
        return view;
    }

    /// <summary>A popup by the name of its template, if it can be seen.</summary>
    public SceneObject? FindPopup(string name) => Popups.FirstOrDefault(popup => popup.Name == name && popup.ActiveInHierarchy);

    /// <summary>Also those that fade.</summary>
    public IEnumerable<SceneObject> Popups =>
        new[] { Ground.UIObject, Ground.UIObjectHigh }.SelectMany(canvas =>
            Enumerable.Range(0, canvas.ChildCount).Select(i => canvas.GetChild(i).Object)
        );

    public void Tap(Vector2 screenPoint)
    {
        _loop.Input.Press(screenPoint);
        // Press and release each get two frames, so that the game sees them as separate states.
        _loop.Step(2);
        _loop.Input.Release(screenPoint);
        _loop.Step(2);
    }

    public Vector2 ScreenOf(Transform place) => Ground.BoardCamera.WorldToScreen(place.Position);

    public void Seconds(double seconds) => _loop.Seconds(seconds);

    public T Await<T>(Task<T> work)
    {
        // The cast picks the overload that steps the loop. Without it, the method would call
        // itself forever.
        Await((Task)work);
        return work.GetAwaiter().GetResult();
    }

    public void Await(Task work)
    {
        // 600 steps are the ten seconds of the message, at 60 frames a second. Work that is
        // already complete takes no step.
        for (int i = 0; i < 600 && !work.IsCompleted; i++)
        {
            _loop.Loop.Assets.FinishPictures(); // they are unpacked in real time
            _loop.Step();
        }
        Assert.True(work.IsCompleted, "Nothing came of it within ten seconds.");
        // Throws the task's own exception, if it failed, and not an AggregateException around it.
        work.GetAwaiter().GetResult();
    }

    public void Dispose()
    {
        // The island goes first, because closing it returns views to their pools and needs the
        // apps. The loop that carries everything goes last.
        Ground.Recycle();
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
        _loop.Dispose();
    }

    /// <summary>An island without rules.</summary>
    public sealed class Island : SceneView
    {
        [Component("Board/BoardBG/Origin", absolute: true)]
        public Transform Origin = null!;

        [Component("Board/GoodsLayer", absolute: true)]
        public Transform GoodsLayer = null!;

        [Component("Board/UIObject", absolute: true)]
        public RectTransform UIObject = null!;

        [Component("Board/UIObjectHigh", absolute: true)]
        public RectTransform UIObjectHigh = null!;

        [Component("CacheLayer", absolute: true)]
        public Transform CacheLayer = null!;

        [Component("BoardCamera", absolute: true)]
        public Camera BoardCamera = null!;
        /// <summary>
        /// Gathers one call for each pool that was filled, so that OnClose need not know their
        /// types.
        /// </summary>
        private Action? _emptyPools;

        protected override async Task<bool> OnOpen(object? context)
        {
            // Pooled views wait under this layer, and switching it off keeps them out of sight.
            CacheLayer.Object.Active = false;
            GameApp.Instance().SceneCamera = BoardCamera;
            TilesUtils.SetDefaultOrigin(new(Origin.LocalPosition.X, Origin.LocalPosition.Y));
            HotfixApp.Instance().GetUIManager().AddCanvas(UILevel.Object, UIObject);
            HotfixApp.Instance().GetUIManager().AddCanvas(UILevel.ObjectHigh, UIObjectHigh);
            await FillPool<GoodsBaseView>();
            await FillPool<DroppedGoodsEffect>();
            await FillPool<GoodsLockedEffect>();
            await FillPool<GoodsUnactivatedEffect>();
            await FillPool<NormalWorkerEffect>();
            await FillPool<ActivityWorkEffect>();
            return true;
        }

        protected override bool OnClose()
        {
            // Views are taken back while the island is still open, before the base class closes
            // it.
            _emptyPools?.Invoke();
            return base.OnClose();
        }

        /// <summary>One is not enough for most tests, so that the pool has to make more of them, which takes time.</summary>
        private Task FillPool<T>()
            where T : GameObjectView
        {
            // The pool is static and outlives the island, so its emptying is noted before the
            // filling starts and happens even if that fails.
            _emptyPools += ViewPool<T>.Shared.RecycleViews;
            return ViewPool<T>.Shared.PreloadViews(this, CacheLayer, 1);
        }
    }
}
