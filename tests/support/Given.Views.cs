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

/// <summary>For tests of one view by itself.</summary>
public sealed partial class Given
{
    /// <summary>A window, or a popup over the board, that nobody has tapped for.</summary>
    public T View<T>(object? context = null)
        where T : View => (T)View(typeof(T), context)!;

    /// <summary>Null when it does not want to open.</summary>
    public View? View(Type type, object? context = null) =>
        game.Await(
            type.IsSubclassOf(typeof(UIPanel))
                ? Hotfix.Engine.Views.View.CreateTopView(type, default, context)
                : game.Board!.CreateSubView(type, game.Board.UIObject, context)
        );

    /// <summary>Ends all open windows at once.</summary>
    public void WindowsClosed()
    {
        while (game.Window<UIPanel>() is { } window)
            window.Recycle();
    }

    /// <summary>An item of which the board knows nothing.</summary>
    public GoodsEntity LooseItem(int goodsId, Cell cell = default, GoodsState state = GoodsState.Normal)
    {
        var item = HotfixApp.Instance().GetEntityManager().CreateEntity<GoodsEntity>(new GoodsEntityContext(goodsId, cell))!;
        item.State = state;
        return item;
    }

    /// <summary>The view of an item that has none yet, made as the board scene makes it.</summary>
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

    /// <summary>The view of an item shows what a test has changed in it.</summary>
    public void Refreshed(GoodsEntity item)
    {
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, item.EntityId);
        game.Seconds(.5);
    }
}
