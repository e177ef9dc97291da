/*
 * Checks how panels, layers and the waiting panel share the canvases of the screen. The
 * constructor records three interface events and then enters TestLayer, so each test begins inside
 * a layer. Tests open panels under short names and read with On which objects a canvas holds,
 * since a hidden panel is absent from its canvas.
 */
using Game.Constant;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Views;
using Tests.Game.Core;

namespace Tests.UI.Views;

public sealed class LayerTests : IDisposable
{
    private readonly TestGame _screen = TestGame.WithViews();
    private readonly List<string> _events = [];

    public LayerTests()
    {
        foreach (var id in (EventIdDef[])[EventIdDef.UIFullScreenOpen, EventIdDef.UIFullScreenRecycle, EventIdDef.UIInLayerUICountChanged])
            GameEvents.Dispatcher.AddEventListener(e => _events.Add($"{id} {e.GetContext()}".TrimEnd()), (int)id);
        Assert.True(_screen.Await(_screen.UI.ChangeLayer(typeof(TestLayer))));
    }

    public void Dispose() => _screen.Dispose();

    /// <summary>The children of the canvas, from back to front.</summary>
    private string On(string canvas)
    {
        var parent = _screen.UI.GetCanvasByViewLevel(canvas)!;
        return string.Join(' ', Enumerable.Range(0, parent.ChildCount).Select(i => parent.GetChild(i).Name));
    }

    private T Open<T>(string name)
        where T : UIPanel
    {
        var panel = _screen.Open<T>();
        panel.Object.Name = name;
        return panel;
    }

    [Fact]
    public void What_covers_the_screen_hides_what_lies_below()
    {
        var a = Open<WindowPanel>("a");
        var b = Open<FullPanel>("b");
        Open<DialogPanel>("c");
        Open<NoticePanel>("notice");
        // The full panel takes away both the window below it and the layer's own icon, but not the
        // dialog above. Three panels count, as the notice does not belong to the layer.
        Assert.Equal(("b", "c", "", 3), (On("Window"), On("Dialog"), On("Layer"), _screen.UI.GetInLayerUICount()));
        a.SetVisible(false);
        b.Recycle();
        // Panel a was hidden by its own call in the meantime, so the end of the full panel brings
        // back the icon but not a.
        Assert.Equal(("", "c", "SimpleIcon"), (On("Window"), On("Dialog"), On("Layer")));
        a.SetVisible(true);
        Open<WindowPanel>("d");
        Assert.Equal("a d", On("Window"));
        Assert.Equal(
            [
                "UIInLayerUICountChanged 1",
                "UIInLayerUICountChanged 2",
                "UIFullScreenOpen",
                "UIInLayerUICountChanged 3",
                "UIInLayerUICountChanged 2",
                "UIFullScreenRecycle",
                "UIInLayerUICountChanged 3",
            ],
            _events
        );
    }

    [Fact]
    public void A_layer_takes_its_panels_with_it()
    {
        var panel = Open<WindowPanel>("a");
        Assert.True(_screen.Await(_screen.UI.ChangeLayer(typeof(LastingLayer))));
        Assert.Equal(ViewState.Closed, panel.GetViewState());
        Open<WindowPanel>("b");
        Assert.True(_screen.Await(_screen.UI.ChangeLayer(typeof(TestLayer))));
        Assert.Equal("", On("Window"));
        Assert.True(_screen.Await(_screen.UI.ChangeLayer(typeof(LastingLayer))));
        // LastingLayer gets its panel back on return, whereas the one opened in TestLayer was
        // closed for good.
        Assert.Equal(("b", 1), (On("Window"), _screen.UI.GetInLayerUICount()));
        // A type that is no layer is refused, yet the current layer has already been left, so the
        // count drops to 0.
        Assert.False(_screen.Await(_screen.UI.ChangeLayer(typeof(WindowPanel))));
        Assert.Equal(0, _screen.UI.GetInLayerUICount());
    }

    [Fact]
    public void The_waiting_panel_stays_until_nobody_waits()
    {
        _screen.UI.ShowWaitingPanel();
        _screen.UI.ShowWaitingPanel();
        // Two calls to show need two to hide, so one is still waiting. Its content appears only
        // after a delay, here between 1.4 and 1.6 seconds.
        _screen.UI.HideWaitingPanel();
        _screen.Loop.Seconds(1.4);
        var content = _screen.UI.GetCanvasByViewLevel("Loading")!.Find("WaitingPanel/Content")!;
        Assert.False(content.Active);
        _screen.Loop.Seconds(.2);
        Assert.True(content.Active);
        _screen.UI.HideWaitingPanel();
        Assert.Equal("", On("Loading"));
        _screen.UI.SetWaitingEnable(false);
        _screen.UI.ShowWaitingPanel();
        Assert.Equal("", On("Loading"));
    }
}
