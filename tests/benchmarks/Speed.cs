using System.Diagnostics;
using System.Numerics;
using Desktop;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;

namespace Tests.Benchmarks;

/// <summary>
/// Prints the figures of docs/architecture.md. It plays the whole game, with every feature, its home screen and its server, on paced frames
/// in the real window. Frame times are processor time of the game's thread. The first part must come first: it needs code that has not run yet.
/// </summary>
internal sealed class Speed
{
    private const int Sprites = 2000;

    /// <summary>Heights of the view, in units of the board: as close and as far as the player can zoom.</summary>
    private const float Near = 10,
        Far = 19;

    private readonly PacedFrames _frames = new();
    private readonly MeasuredGraphics _graphics;
    private readonly WholeGame _game;

    private Speed(GameWindow window)
    {
        _graphics = new(window);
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

    /// <param name="parts">Which of them to run; none is all.</param>
    public static void Print(string[] parts)
    {
        Figures.MuteLog();
        Parts.Precompile();
        if (parts is ["journey", var days])
        {
            LongPlay.Journey(int.Parse(days));
            return;
        }
        using var window = new GameWindow("Speed", (ScreenSize.Width, ScreenSize.Height));
        var speed = new Speed(window);
        using var game = speed._game;
        speed.Play("Play to the board, first beach");
        foreach (
            var (name, run) in new (string, Action)[]
            {
                ("first", speed.FirstTimes),
                ("software", speed.SoftwareDrawing),
                ("full", speed.FullIsland),
            }
        )
            if (parts.Length == 0 || parts.Contains(name))
                run();
    }

    private void Play(string what)
    {
        _game.Seconds(1);
        _game.Tap("PlayBtn");
        var watch = Stopwatch.StartNew();
        var loading = _game.Find;
        var frames = _frames.During(() =>
            _game.Until(
                () =>
                    _game.Board != null
                    && _game.Module<Hotfix.Game.Modules.SceneModule>() != null
                    && loading("LoadingPanel") == null
                    && loading("HomeLayer") != null,
                30
            )
        );
        Figures.Line(
            what,
            $"{watch.Elapsed.TotalSeconds:0.00} s, {frames.Count} frames, {frames.Sum(frame => frame.Milliseconds):0} ms of them busy"
        );
        Longest("  its first three seconds", () => _game.Seconds(3));
        _game.Given.WindowsClosed();
    }

    private void Longest(string what, Action action) => Figures.Line(what, $"longest frame {_frames.LongestDuring(action):0.0} ms");

    private void FirstTimes()
    {
        Longest("first upload", UntilSaved);
        var bricks = _game.Given.Items(GoodsIds.LooseBrick, Given.Row[0], Given.Row[1], Given.Row[3]);
        _game.Given.WindowsClosed();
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
                _frames.Run(0, _game, static (game, _) => game.Island.AddSceneResources(ResourceType.Exp, 20000, 0, null, sendEvent: true));
                _game.Seconds(3);
            }
        );
        _game.Given.WindowsClosed();
        Memory("memory, first beach");
    }

    private void SoftwareDrawing()
    {
        const int Count = 40;
        _game.Seconds(1);
        _game.Given.WindowsClosed();
        _game.Step();
        float screens = ScreensCovered(_graphics.LastFrame);
        using var bare = new BareRaylib();
        int sprites = (int)(screens * ScreenSize.Width * ScreenSize.Height / (128 * 128));
        double yardstick = AllThreads(() =>
        {
            bare.Add(sprites, 128);
            BareRaylib.Show();
        });
        _graphics.Shows = true;
        double game = AllThreads(() => _game.Step());
        _graphics.Shows = false;
        Figures.Line(
            GameWindow.DrawsInSoftware ? "a frame drawn in software, all threads" : "a frame drawn by the card, all threads",
            $"{game:0.0} ms, {game / yardstick:0.0} times bare Raylib on {screens:0.0} screens of pixels ({yardstick:0.0} ms)"
        );

        static double AllThreads(Action frame)
        {
            frame(); // compiles the shaders
            var start = Environment.CpuUsage.TotalTime;
            for (int i = 0; i < Count; i++)
                frame();
            return (Environment.CpuUsage.TotalTime - start).TotalMilliseconds / Count;
        }
    }

    /// <summary>How often the triangles of a frame would fill the screen.</summary>
    private static float ScreensCovered(DrawList list)
    {
        var screen = new Vector2(ScreenSize.Width, ScreenSize.Height);
        float area = 0;
        for (int i = 0; i < list.Indices.Length; i += 3)
        {
            Vector2 Corner(int corner) => Vector2.Clamp(list.Vertices[list.Indices[i + corner]].Position, default, screen);
            area += Math.Abs(Vector2.Cross(Corner(1) - Corner(0), Corner(2) - Corner(0))) / 2;
        }
        return area / (screen.X * screen.Y);
    }

    private void FullIsland()
    {
        _game.Given.AllAreasOpen();
        foreach (int items in new[] { 0, 2000 })
        {
            _game.Given.Crowd(items);
            Play("Play to the board, all areas open");
            Figures.Line("  items", $"{_game.Items.Count}");
            foreach (float height in new[] { Far, Near })
                QuietFrames(height);
            Longest("  upload", UntilSaved);
            Memory("  memory");
        }
    }

    private void QuietFrames(float height)
    {
        _game.Given.Camera(TilesUtils.GetTileCenter(Given.Middle), height);
        _game.Seconds(1);
        var frames = _frames.During(() => _game.Seconds(4));
        double game = PacedFrames.Median(frames.Select(frame => frame.Milliseconds));
        var list = _graphics.LastFrame;
        Figures.Line(
            $"  quiet frame, {(height == Far ? "from afar" : "close")}",
            $"{game:0.00} ms, {game / BareFrame():0.0} times bare Raylib with {Sprites} sprites"
        );
        Figures.Line("    drawn", $"{list.Indices.Length / 6} quads in {list.Commands.Length} calls");
        Figures.Line(
            "    allocated",
            $"nothing in {frames.Count(frame => frame.Bytes == 0)} of {frames.Count} frames, median of the others {PacedFrames.Median(frames.Select(frame => (double)frame.Bytes).Where(bytes => bytes > 0)):0} bytes"
        );
    }

    /// <summary>As for the game, the time ends where the triangles are ready for the card.</summary>
    private double BareFrame()
    {
        using var bare = new BareRaylib();
        return _frames.MedianDuring(() =>
        {
            for (int i = 0; i < 90; i++)
            {
                _frames.Run(WholeGame.Frame, bare, static (bare, _) => bare.Add(Sprites, 1));
                Raylib_cs.Rlgl.DrawRenderBatchActive();
            }
        });
    }

    private void UntilSaved()
    {
        int uploads = _game.Uploads;
        _game.Until(() => _game.Uploads > uploads, 11);
        _game.Seconds(.5);
    }

    private void Memory(string what) =>
        Figures.Line(
            what,
            $"{Environment.WorkingSet >> 20} MB, of them objects {GC.GetTotalMemory(forceFullCollection: true) >> 20} MB; textures {_graphics.TextureBytes >> 20} MB"
        );
}
