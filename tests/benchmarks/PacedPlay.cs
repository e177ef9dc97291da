/*
 * Plays the whole game in a real window and reports what its frames cost when they follow each
 * other at the pace of real time. The constructor chains window, graphics and game, and the public
 * measurements then share that one running game, so each starts from the state the last one left.
 * Work handed to _frames.During comes back as a list of frame costs, from which Longest takes the
 * worst and QuietFrames the median. Frames reach the window only while Drawing sets Shows.
 */
using System.Diagnostics;
using System.Numerics;
using Desktop;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;

namespace Tests.Benchmarks;

/// <summary>The whole game with its home screen, server, spirits, festivals and gifts, on paced frames in the real window.</summary>
internal sealed class PacedPlay : IDisposable
{
    /// <summary>
    /// The same count in each bare frame, so the yardstick does not depend on how much the game
    /// draws.
    /// </summary>
    private const int BareSprites = 2000;

    /// <summary>Heights of the view, in units of the board: as close and as far as the player can zoom.</summary>
    private const float Near = 10,
        Far = 19;

    private readonly GameWindow _window = new("Speed", (ScreenSize.Width, ScreenSize.Height));
    private readonly PacedFrames _frames = new();
    private readonly Figures _figures;
    private readonly MeasuredGraphics _graphics;
    private readonly WholeGame _game;

    public PacedPlay(Figures figures)
    {
        _figures = figures;
        _graphics = new(new WindowGraphics(_window));
        // The task is not awaited, so the warm-up can still be running while the game starts.
        _ = WarmUp.Start(Speed.Folder);
        _game = new(
            new()
            {
                Level = 20,
                Spirits = true,
                Festivals = true,
                Gifts = true,
                PressesPlay = false,
                Graphics = _graphics.Emptied,
                RunFrame = _frames.Run,
            }
        );
    }

    /// <summary>What is done for the first time in this process, so it must be called first.</summary>
    public void FirstTimes()
    {
        Play("first beach");
        Longest("first upload", UntilSaved);
        // The bricks are laid out before Longest begins, so only the drag and what follows it are
        // measured.
        var bricks = _game.Given.Items(GoodsIds.LooseBrick, Given.Row[0], Given.Row[1], Given.Row[3]);
        Longest(
            "first merge",
            () =>
            {
                _game.Drag(bricks[2], Given.Row[1]);
                _game.Seconds(1.5);
            }
        );
        Longest(
            "first level-up",
            () =>
            {
                // The experience is added inside a frame of its own, so that the work of the
                // level-up is among the measured costs. Its 0 seconds lead to no waiting, and the
                // callback ignores the step it gets.
                _frames.Run(
                    0,
                    _game.Island,
                    static (island, _) => island.AddSceneResources(ResourceType.Exp, 20000, 0, null, sendEvent: true)
                );
                _game.Seconds(3);
            }
        );
        // Closing one window can let the next one open, so this repeats until Try sees none.
        while (_game.Try(() => _game.Windows.Count > 0, 1))
            _game.Given.WindowsClosed();
        // When drawing is done in software the textures lie in the process's own memory, so they
        // are taken off the working set and reported separately.
        long objects = GC.GetTotalMemory(forceFullCollection: true),
            besideTextures = Environment.WorkingSet - (GameWindow.DrawsInSoftware ? _graphics.TextureBytes : 0);
        _figures.Add("memory; objects; textures", $"{besideTextures >> 20} MB; {objects >> 20} MB; {_graphics.TextureBytes >> 20} MB");
    }

    /// <summary>Frames that are really drawn, in turn with bare ones that cover as many pixels, so that a busy machine slows both alike.</summary>
    public void Drawing()
    {
        float screens = ScreensCovered(_graphics.LastFrame);
        // Bare sprites needed for the same number of pixels: a frame that covers the screen 3
        // times needs three screens of pixels divided by the pixels of one sprite. The fraction is
        // dropped.
        int sprites = (int)(screens * ScreenSize.Width * ScreenSize.Height / (BareRaylib.SpriteSize * BareRaylib.SpriteSize));
        using var bare = new BareRaylib();
        _graphics.Shows = true;
        // ToList runs all 60 pairs here, while Shows is still set; without it they would run in
        // the medians below, after it is cleared.
        var pairs = Enumerable.Range(0, 60).Select(_ => (Game: AllThreads(() => _game.Step()), Bare: AllThreads(ShowBare))).ToList();
        _graphics.Shows = false;
        double game = PacedFrames.Median(pairs.Select(pair => pair.Game)),
            yardstick = PacedFrames.Median(pairs.Select(pair => pair.Bare));
        _figures.Add(
            $"frame drawn {(GameWindow.DrawsInSoftware ? "in software" : "by the card")}, all threads",
            $"{game:0.0} ms, {game / yardstick:0.0} times bare Raylib ({yardstick:0.0} ms)"
        );
        _figures.Remark($"both cover the screen {screens:0.0} times");

        void ShowBare()
        {
            bare.Add(sprites, BareRaylib.SpriteSize);
            BareRaylib.Show();
        }

        static double AllThreads(Action frame)
        {
            // Processor time of the whole process, so threads that help with drawing count, while
            // sleeping until the next frame is due costs nothing.
            var start = Environment.CpuUsage.TotalTime;
            frame();
            return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds;
        }
    }

    public void FullIsland()
    {
        // Comes before the crowds, and stays in force for both rounds of the loop.
        _game.Given.AllAreasOpen();
        foreach (int items in new[] { 400, 2000 })
        {
            // Each round needs its crowd before Play opens the board, and the board open before
            // the camera is moved for the quiet frames.
            _game.Given.Crowd(items);
            Play($"{items} items");
            QuietFrames($"{items} items, from afar", Given.Middle, Far);
            QuietFrames($"{items} items, close", Given.Middle, Near);
            // The camera looks at a cell far from the crowd, which leaves the cost of items that
            // are not seen.
            QuietFrames($"{items} items, none in view", new(100, 100), Near);
            Longest($"{items} items, two uploads", () => _game.Seconds(21));
        }
    }

    public void Dispose()
    {
        // The game goes first, because its graphics draw through the window.
        _game.Dispose();
        _window.Dispose();
    }

    /// <summary>How often the triangles of a frame would fill the screen.</summary>
    private static float ScreensCovered(DrawList list)
    {
        var screen = new Vector2(ScreenSize.Width, ScreenSize.Height);
        float area = 0;
        for (int i = 0; i < list.Indices.Length; i += 3)
        {
            // Corners outside are pulled to the edge of the screen, so a triangle that lies wholly
            // beyond one edge collapses and adds no area.
            Vector2 Corner(int corner) => Vector2.Clamp(list.Vertices[list.Indices[i + corner]].Position, default, screen);
            // Half the cross product of two sides is the area: corners (0, 0), (100, 0) and (0,
            // 50) give 5000 / 2 = 2500 pixels. The absolute value makes the winding irrelevant.
            area += Math.Abs(Vector2.Cross(Corner(1) - Corner(0), Corner(2) - Corner(0))) / 2;
        }
        return area / (screen.X * screen.Y);
    }

    private void Play(string what)
    {
        _game.Seconds(1);
        // Looked up before the watch starts, so that finding the button is not part of the time.
        var button = _game.PointOf("PlayBtn");
        var watch = Stopwatch.StartNew();
        var frames = _frames.During(() =>
        {
            _game.Tap(button);
            _game.Until(() => _game.IsShown("HomeLayer") && !_game.IsShown("LoadingPanel"), 30);
        });
        _figures.Add($"{what}, Play to the board", $"{watch.Elapsed.TotalSeconds:0.00} s, {frames.Count} frames");
        Longest($"{what}, first seconds", () => _game.Seconds(3));
        _game.Given.WindowsClosed();
    }

    private void Longest(string what, Action action) =>
        _figures.Add($"{what}: longest frame", $"{_frames.During(action).MaxBy(frame => frame.Milliseconds)}");

    /// <summary>
    /// Moves the camera, lets a second pass outside the measurement, then takes the median of three
    /// seconds. The bare frames follow directly, so that both figures come from the machine in a
    /// similar state.
    /// </summary>
    private void QuietFrames(string what, Hotfix.Common.Cell middle, float height)
    {
        _game.Given.Camera(TilesUtils.GetTileCenter(middle), height);
        _game.Seconds(1);
        var frames = _frames.During(() => _game.Seconds(3));
        double game = PacedFrames.Median(frames.Select(frame => frame.Milliseconds)),
            bare = BareFrame();
        _figures.Add($"{what}: quiet frame", $"{game:0.00} ms, {game / bare:0.0} times bare Raylib ({bare:0.00} ms)");
        // The bare frames bypass _graphics, so LastFrame is still the game's. Frames without
        // allocation are left out, so the median describes only those that allocate; with none of
        // them it is 0.
        var (list, bytes) = (_graphics.LastFrame, frames.Select(frame => (double)frame.Bytes).Where(bytes => bytes > 0).ToList());
        // A quad is two triangles and so six indices: 600 indices are 100 quads.
        _figures.Remark(
            $"{list.Indices.Length / 6} quads in {list.Commands.Length} draw calls; {bytes.Count} of {frames.Count} frames allocate, a median of {PacedFrames.Median(bytes)} bytes"
        );
    }

    /// <summary>As for the game, the time ends where the triangles are ready for the card.</summary>
    private double BareFrame()
    {
        using var bare = new BareRaylib();
        var frames = _frames.During(() =>
        {
            for (int i = 0; i < 60; i++)
            {
                _frames.Run(WholeGame.Frame, bare, static (bare, _) => bare.Add(BareSprites, size: 1));
                // Empties the batch after each frame but outside the measured callback, so sending
                // it off does not count and the next frame starts with an empty batch.
                Raylib_cs.Rlgl.DrawRenderBatchActive();
            }
        });
        return PacedFrames.Median(frames.Select(frame => frame.Milliseconds));
    }

    private void UntilSaved()
    {
        // The count is taken first, so that only an upload made from now on ends the wait. The
        // half second after it takes in frames that still deal with the result.
        int uploads = _game.Uploads;
        _game.Until(() => _game.Uploads > uploads, 11);
        _game.Seconds(.5);
    }
}
