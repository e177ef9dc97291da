using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Views;
using Hotfix.Game.Entities;
using Hotfix.Game.Objects.Goods;

namespace Tests;

/// <summary>Creates single views for tests.</summary>
public sealed partial class Given
{
    /// <summary>Opens a window or popup directly, without a tap.</summary>
    public T View<T>(object? context = null)
        where T : View => (T)View(typeof(T), context)!;

    /// <summary>Returns null when the view refuses to open.</summary>
    public View? View(Type type, object? context = null) =>
        game.Await(
            type.IsSubclassOf(typeof(UIPanel))
                ? Hotfix.Engine.Views.View.CreateTopView(type, default, context)
                : game.Board!.CreateSubView(type, game.Board.UIObject, context)
        );

    /// <summary>Recycles all open windows.</summary>
    public void WindowsClosed()
    {
        while (game.Window<UIPanel>() is { } window)
            window.Recycle();
    }

    /// <summary>Creates an item that is not registered with the board.</summary>
    public GoodsEntity LooseItem(int goodsId, Cell cell = default, GoodsState state = GoodsState.Normal)
    {
        var item = HotfixApp.Instance().GetEntityManager().CreateEntity<GoodsEntity>(new GoodsEntityContext(goodsId, cell))!;
        item.State = state;
        return item;
    }

    /// <summary>Creates the view of an item that has none, as the board scene would.</summary>
    public GoodsView ViewOf(GoodsEntity item, GoodsViewState state = GoodsViewState.Noraml)
    {
        string name = item.GetStringProperty(GoodsPropertyType.Class);
        var type = typeof(GoodsView).Assembly.GetType($"{typeof(GoodsView).Namespace}.{(name.Length > 0 ? name : nameof(GoodsView))}")!;
        var view = (GoodsView)
            game.Await(game.Board!.CreateSubView(type, game.Board.GoodsLayer, new GoodsViewContext(item.EntityId, state)))!;
        view.SetTilePosition(item.Location);
        game.Await(view.Refresh());
        return view;
    }

    /// <summary>Refreshes an item's view after the test has changed the item.</summary>
    public void Refreshed(GoodsEntity item)
    {
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, item.EntityId);
        game.Seconds(.5);
    }
}
