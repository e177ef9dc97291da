/*
 * Wraps a TestIsland for the site tests: it clears the beach, sets the server clock and offers
 * short ways to put, tap, press and look. Nearly every action also runs the game loop for a
 * moment, so that views catch up before the next line of a test. Time therefore moves with each
 * call, and tests with tight timing have to count it. Whoever creates a board must dispose of it,
 * which disposes of the island.
 */
using Game.Constant;
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Views;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.Objects.Goods;
using Tests.Game.Scenes;

namespace Tests.Game.Sites;

/// <summary>The first beach, cleared, with one worker and whatever a test puts there.</summary>
internal sealed class SiteBoard : IDisposable
{
    /// <summary>
    /// Popups that belong to the fog around the beach, left out of Popups so that tests can list
    /// exactly what their own items show.
    /// </summary>
    private static readonly string[] _foggy = ["KeyPopup", "FogLockedPopup", "OuterFogLockedPopup"];
    private readonly TestIsland _island = new(arrange: () => Now = 1_700_000_000);

    public SiteBoard()
    {
        _island.Clear();
        // Crops do not ripen while this is off.
        HotfixApp.GetModule<UiBlockingModule>().ChangeLockState(UiBlockType.OrderUi, true);
    }

    /// <summary>The server's clock.</summary>
    public static long Now
    {
        get => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();
        // Stores the distance to the real stamp: with a real stamp of 1000, setting 1500 gives an
        // offset of 500. The clock is moved, not stopped.
        set =>
            HotfixApp
                .Instance()
                .GetNetworkManager()
                .SetStampOffset(value - HotfixApp.Instance().GetNetworkManager().GetRealGameServerStamp());
    }

    public GoodsModule Goods => _island.Goods;
    public PlayerModule Player => HotfixApp.GetModule<PlayerModule>();

    /// <summary>What stands over the items, not over the fog.</summary>
    public List<string> Popups =>
        [
            .. Seen.Select(popup => popup.Name)
                .Where(name => name.EndsWith("Popup", StringComparison.Ordinal) && !_foggy.Contains(name))
                .Order(),
        ];

    /// <summary>
    /// Looks at the canvases anew each time it is enumerated, and only at their direct children.
    /// Hidden popups are left out.
    /// </summary>
    private IEnumerable<SceneObject> Seen =>
        new[] { _island.Board.UIObject, _island.Board.UIObjectHigh }
            .SelectMany(canvas => Enumerable.Range(0, canvas.ChildCount).Select(i => canvas.GetChild(i).Object))
            .Where(popup => popup.ActiveInHierarchy);

    public GoodsEntity? At(Cell cell) => _island.At(cell);

    /// <param name="prepare">Changes the item before it is seen.</param>
    public GoodsEntity Put(int goodsId, Cell cell, Action<GoodsEntity>? prepare = null)
    {
        // The item is prepared before the loop runs, so its first view already shows the changed
        // state. Changing it after Put would need a Refresh.
        var item = TestIsland.Find(Goods.AddSingleGoods(goodsId, cell, isPlayAppearAnim: false, delayTime: 1))!;
        prepare?.Invoke(item);
        Seconds(1);
        return item;
    }

    /// <summary>All other cells are taken.</summary>
    public void Fill(params Cell[] free)
    {
        // Asks for up to 1000 cells around the tests' usual place, more than are expected to be
        // free, and puts a brick on each except those named.
        Goods.FindNearBySpace(new Cell(-5, -2), 1000, out var cells);
        _island.Put(TestIsland.Brick, [.. cells.Except(free)]);
    }

    public void Tap(GoodsEntity item)
    {
        // Sends the click event straight to the item, so neither the camera nor anything lying
        // over it matters. Press is the way that goes through the screen.
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.GoodsClick, item.EntityId);
        Seconds(1);
    }

    public void Refresh(GoodsEntity item)
    {
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, item.EntityId);
        Seconds(.5);
    }

    public SceneObject PictureOf(GoodsEntity item) =>
        _island.Views.Find(view => view.EntityId == item.EntityId)!.Object.Find(GoodsContent.GameObjectName)!;

    /// <summary>A part of a popup over the board, by the popup's name and the path in it.</summary>
    public SceneObject? Find(string popup, string path) => Seen.FirstOrDefault(shown => shown.Name == popup)?.Find(path);

    public void Press(string popup, string path)
    {
        var button = Find(popup, path);
        Assert.True(button is { ActiveInHierarchy: true }, $"{popup} has no {path} to press.");
        // Movement is not switched on again, so the camera stays at the last pressed button for
        // the rest of the test.
        _island.Board.BoardMovement.Enabled = false; // the camera stays there
        _island.Board.BoardCamera.Transform.Position = button!.Transform.Position;
        Seconds(.5); // until the button has come up
        // The point is worked out only after the wait, from the middle of the button's rectangle,
        // because its position may be its pivot at an edge.
        _island.Tap(_island.Board.BoardCamera.WorldToScreen(button.Rect!.ToWorld(new(button.Rect.Rect.Center, 0))));
        Seconds(1);
    }

    public T Open<T>(GoodsEntity item)
        where T : View => (T)Open(typeof(T), item);

    /// <summary>A popup or dialog for an item that nobody has tapped.</summary>
    public View Open(Type type, GoodsEntity item)
    {
        // Panels open on top of everything, while other views become children of the board's
        // canvas, where Find and Popups can see them. The second that follows lets the opening
        // finish before its result is read.
        var opening = type.IsSubclassOf(typeof(UIPanel))
            ? View.CreateTopView(type, default, item)
            : _island.Board.CreateSubView(type, _island.Board.UIObject, item);
        Seconds(1);
        return opening.Result!;
    }

    public void Seconds(double seconds) => _island.Loop.Seconds(seconds);

    public void Dispose() => _island.Dispose();
}
