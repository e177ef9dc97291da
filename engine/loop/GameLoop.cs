/*
 * Owns the engine's services for one game at a time and drives them on the thread that calls Step.
 * The constructor makes the loop current and installs its synchronization context, so that awaits
 * begun on that thread resume through it. Step brackets each frame between BeginFrame and
 * EndFrame, while RunFrame passes control from service to service in a fixed order. Dispose
 * destroys the scene roots and puts the earlier context back, after which another loop can be
 * made.
 */
namespace GameEngine;

/// <summary>
/// Hosts the engine's services and advances them. <see cref="Step"/> runs one frame on the calling thread; the desktop calls it with real
/// time, tests with any time they choose.
/// </summary>
public sealed class GameLoop : IDisposable
{
    private static GameLoop? _current;
    /// <summary>
    /// Read before the constructor body installs the loop's own context, so that Dispose can
    /// restore it.
    /// </summary>
    private readonly SynchronizationContext? _outer = SynchronizationContext.Current;
    private readonly LoopContext _context = new();

    public GameLoop(Services services)
    {
        if (_current is not null)
            throw new InvalidOperationException("There is one game loop at a time; dispose the other one first.");
        _current = this;
        SynchronizationContext.SetSynchronizationContext(_context);
        Services = services;
        Clock = new(services.Time);
        Preferences = new(services.UserFolder);
        Device = new(services.UserFolder);
        Input = new(services.Input);
        Tweens = new(Clock);
        Timers = new(Clock);
        Waits = new(Clock);
        Routines = new(Clock);
        Stage = new(services.Graphics);
        Fonts = new(services.Graphics, Clock);
        Assets = new(
            services.Pack ?? (services.ContentFolder.Length == 0 ? ContentPack.Empty : ContentPack.Open(services.ContentFolder)),
            services.Graphics
        );
        Clips.Load(Assets.Pack);
    }

    public static GameLoop Current => _current ?? throw new InvalidOperationException("No game loop runs.");
    public static bool IsRunning => _current is not null;

    public Services Services { get; }
    public Clock Clock { get; }
    public SceneList Scenes { get; } = new();
    public PointerInput Input { get; }
    public TweenList Tweens { get; }
    public ClipList Clips { get; } = new();
    public Timers Timers { get; }
    public WaitList Waits { get; }
    public RoutineList Routines { get; }
    public BackgroundWork Background { get; } = new();
    public UpdateList Updates { get; } = new();
    public LayoutQueue Layout { get; } = new();
    public Application Application { get; } = new();
    public Preferences Preferences { get; }
    public Device Device { get; }
    public Stage Stage { get; }
    public Fonts Fonts { get; }
    public AssetStore Assets { get; }

    /// <summary>
    /// Increases when an object is reparented or gains or loses a component. It invalidates cached look-ups of ancestors.
    /// </summary>
    internal long TreeVersion { get; set; }

    public void Step(float seconds)
    {
        // Set again for each frame, because the thread's context may have been replaced since; an
        // await captures the one that is current.
        SynchronizationContext.SetSynchronizationContext(_context);
        Application.BeginFrame();
        try
        {
            RunFrame(seconds);
        }
        finally
        {
            Application.EndFrame();
        }
    }

    public void Dispose()
    {
        // Components still reach the update and routine lists through Current while they are
        // destroyed, so it is cleared last.
        foreach (var scene in Scenes.All)
        foreach (var root in scene.Roots.ToArray())
            root.Destroy();
        SynchronizationContext.SetSynchronizationContext(_outer);
        _current = null;
    }

    private void RunFrame(float seconds)
    {
        // The clock moves first, since timers, waits and routines compare against its new time and
        // frame. Layout follows the updates, so changes made there are laid out before they are
        // drawn.
        Clock.Step(seconds);
        Background.Step();
        Input.Step();
        Tweens.Step();
        Clips.Step();
        Timers.Step();
        Waits.Step();
        Routines.Step();
        _context.Run();
        Updates.Run();
        Layout.Step();
        Assets.Step();
        if (!Application.IsMinimised)
            Stage.Draw();
        // Runs even when drawing is skipped, so end-of-frame waits also complete while minimised.
        Waits.EndFrame();
    }
}
