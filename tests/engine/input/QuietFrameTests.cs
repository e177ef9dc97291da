/*
 * Counts the bytes the current thread allocates while the engine steps frames, first with an idle
 * screen, then with drags over a board item and over a scroll list. One scene serves the three
 * measurements. BytesOf runs an action before each of 120 frames, and Drags supplies an action
 * that plays presses, moves and releases in a loop. The last two assertions show that the drags
 * moved the item and the list, since input that hit nothing would make the zeros worthless.
 */
using System.Numerics;
using GameEngine;

namespace Tests.Engine.Input;

/// <summary>Per-frame code must not allocate, or garbage collections would interrupt animations.</summary>
public sealed class QuietFrameTests : IDisposable
{
    private readonly TestScreen _screen = new();

    public void Dispose() => _screen.Dispose();

    private sealed class Item : Component, IBeginDrag, IDrag, IEndDrag, IPointerClick
    {
        public void OnBeginDrag(PointerEvent e) { }

        public void OnDrag(PointerEvent e) => Transform.Position = new(e.Position / 100, 0);

        public void OnEndDrag(PointerEvent e) { }

        public void OnPointerClick(PointerEvent e) { }
    }

    [Fact]
    public void A_standing_screen_and_a_running_drag_allocate_nothing()
    {
        new SceneObject("BoardCamera").AddComponent<Camera>();
        var item = new SceneObject("item");
        item.AddComponent<BoxCollider>();
        item.AddComponent<Item>();
        var list = _screen.AddPicture("List", 300, 200, x: 400);
        var content = _screen.Add("Content", 300, 4000, _screen.Add("Viewport", 300, 200, list));
        content.Object.AddComponent<Column>();
        // Forty rows of 50 need 2000 units against a window of 200, so there is something to
        // scroll.
        for (int i = 0; i < 40; i++)
            _screen.AddPicture("Row", 300, 50, content).Object.AddComponent<Row>();
        var scroll = list.Object.AddComponent<ScrollRect>();
        (scroll.Horizontal, scroll.Vertical) = (false, true);

        Assert.Equal(0, BytesOf(() => { }));
        Assert.Equal(0, BytesOf(Drags(new(ScreenSize.Width / 2f, ScreenSize.Height / 2f))));
        Assert.Equal(0, BytesOf(Drags(TestScreen.MiddleOf(list))));
        Assert.NotEqual(0, item.Transform.Position.X);
        Assert.True(scroll.VerticalNormalizedPosition < 1);
    }

    /// <summary>Returns a per-frame action that repeatedly presses, moves and releases.</summary>
    private Action Drags(Vector2 from)
    {
        int frame = 0;
        return () =>
        {
            switch (frame++ % 6)
            {
                case 0:
                    _screen.Game.Input.Press(from);
                    break;
                case 5:
                    _screen.Game.Input.Release(from + new Vector2(0, 40));
                    break;
                default:
                    // The switch has already raised frame, so cases 1 to 4 move to offsets 20, 30,
                    // 40 and 50 before the release at 40.
                    _screen.Game.Input.Move(from + new Vector2(0, frame % 6 * 10));
                    break;
            }
        };
    }

    private long BytesOf(Action beforeFrame)
    {
        long before = 0;
        for (int i = 0; i < 120; i++)
        {
            // Sixty frames hold ten whole press-to-release cycles, so the counted half repeats
            // work that the first half has already done once.
            if (i == 60) // all lists have reached their capacity by now
                before = GC.GetAllocatedBytesForCurrentThread();
            beforeFrame();
            _screen.Game.Step();
        }
        return GC.GetAllocatedBytesForCurrentThread() - before;
    }
}
