using Game;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Views;
using Hotfix.Game.Entities;
using Hotfix.Game.Objects.Goods;
using Hotfix.Game.UI.Common;

namespace Tests.Game.Goods;

/// <summary>The main island with the shipped content and the items that a test puts there, on a clock that it steps. It can be looked at, too.</summary>
public sealed class TestBoard : IDisposable
{
    private const string ScenePath = "Assets/Bundles/Scenes/Home/Home.prefab";

    private readonly SoftwareGraphics? _picture;
    private readonly Island _island;

    public TestBoard(bool draws = false)
    {
        _picture = draws ? new() : null;
        Loop = new(content: true, graphics: _picture);
        GameApp.Instance().Initialize();
        Loop.Step();
        Await(HotfixApp.Instance().Start());
        Now = 1_700_000_000;
        _island = (Island)Await(View.CreateTopView(typeof(Island), default, ScenePath))!;
    }

    public TestLoop Loop { get; }

    /// <summary>The server's clock.</summary>
    public long Now
    {
        get => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();
        set => HotfixApp.Instance().GetNetworkManager().SetStampOffset(value - HotfixApp.Instance().GetNetworkManager().GetRealGameServerStamp());
    }

    public static GoodsEntity NewItem(int goodsId, Cell cell, GoodsState state = GoodsState.Normal)
    {
        var entity = HotfixApp.Instance().GetEntityManager().CreateEntity<GoodsEntity>(new GoodsEntityContext(goodsId, cell))!;
        entity.State = state;
        return entity;
    }

    /// <summary>As the board scene does it.</summary>
    public GoodsView Show(GoodsEntity entity, GoodsViewState state = GoodsViewState.Noraml)
    {
        string name = entity.GetStringProperty(GoodsPropertyType.Class);
        var type = typeof(GoodsView).Assembly.GetType("Hotfix.Game.Objects.Goods." + (name.Length > 0 ? name : nameof(GoodsView)))!;
        var view = (GoodsView)Await(_island.CreateSubView(type, _island.GoodsLayer, new GoodsViewContext(entity.EntityId, state)))!;
        view.SetTilePosition(entity.Location);
        Await(view.Refresh());
        return view;
    }

    public GoodsView Show(int goodsId, Cell cell, GoodsState state = GoodsState.Normal) => Show(NewItem(goodsId, cell, state));

    public void LookAt(Cell cell, float size = 5)
    {
        var place = _island.GoodsLayer.ToWorld(new(TilesUtils.GetTileCenter(cell), 0));
        _island.BoardCamera.Transform.Position = place;
        _island.BoardCamera.Size = size;
    }

    public T Await<T>(Task<T> work)
    {
        Await((Task)work);
        return work.GetAwaiter().GetResult();
    }

    public void Await(Task work)
    {
        for (int i = 0; i < 600 && !work.IsCompleted; i++)
        {
            Loop.Loop.Assets.FinishPictures(); // they are unpacked in real time
            Loop.Step();
        }
        Assert.True(work.IsCompleted, "Nothing came of it within ten seconds.");
        work.GetAwaiter().GetResult();
    }

    public void Save(string file)
    {
        Loop.Loop.Assets.FinishPictures();
        Loop.Loop.Step(0);
        _picture!.SavePng(file);
    }

    public void Dispose()
    {
        _island.Recycle();
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
        Loop.Dispose();
    }

    /// <summary>The place of the island without its rules.</summary>
    public sealed class Island : SceneView
    {
        [Component("Board/BoardBG/Origin", absolute: true)] public Transform Origin = null!;
        [Component("Board/GoodsLayer", absolute: true)] public Transform GoodsLayer = null!;
        [Component("Board/UIObject", absolute: true)] public RectTransform UIObject = null!;
        [Component("Board/UIObjectHigh", absolute: true)] public RectTransform UIObjectHigh = null!;
        [Component("CacheLayer", absolute: true)] public Transform CacheLayer = null!;
        [Component("BoardCamera", absolute: true)] public Camera BoardCamera = null!;

        private Action? _emptyPools;

        protected override async Task<bool> OnOpen(object? context)
        {
            GameApp.Instance().SceneCamera = BoardCamera;
            TilesUtils.SetDefaultOrigin(new(Origin.LocalPosition.X, Origin.LocalPosition.Y));
            var screen = HotfixApp.Instance().GetUIManager();
            screen.AddCanvas(UILevel.Object, UIObject);
            screen.AddCanvas(UILevel.ObjectHigh, UIObjectHigh);
            CacheLayer.Object.Active = false;
            await Preload<GoodsBaseView>();
            await Preload<DroppedGoodsEffect>();
            await Preload<GoodsLockedEffect>();
            await Preload<GoodsUnactivatedEffect>();
            await Preload<NormalWorkerEffect>();
            await Preload<ActivityWorkEffect>();
            return true;
        }

        protected override bool OnClose()
        {
            _emptyPools?.Invoke();
            return base.OnClose();
        }

        private Task Preload<T>() where T : GameObjectView
        {
            _emptyPools += ViewPool<T>.Shared.RecycleViews;
            return ViewPool<T>.Shared.PreloadViews(this, CacheLayer, 1);
        }
    }
}
