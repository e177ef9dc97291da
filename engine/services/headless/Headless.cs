namespace GameEngine;

/// <summary>
/// The outside world for tests and tools: everything that the game does to it is recorded, everything that it does to the game is scripted.
/// <code>
/// using var world = Headless.Create();
/// using var loop = new GameLoop(world.Services);
/// world.Input.Tap(new(100, 200));
/// loop.Step(.1f);
/// </code>
/// </summary>
public sealed class Headless : IDisposable
{
    private readonly string? _ownFolder;

    private Headless(string? contentFolder, string? userFolder, HeadlessGraphics graphics)
    {
        userFolder ??= _ownFolder = Directory.CreateTempSubdirectory("user").FullName;
        Graphics = graphics;
        Input = new(Time);
        Services = new(Graphics, Sound, Input, Window, Time) { ContentFolder = contentFolder ?? "", UserFolder = userFolder };
    }

    public Services Services { get; }
    public HeadlessGraphics Graphics { get; }
    public HeadlessSound Sound { get; } = new();
    public HeadlessInput Input { get; }
    public HeadlessWindow Window { get; } = new();
    public HeadlessTime Time { get; } = new();

    /// <summary>Without a user folder there is a new, empty one, which goes with this object. Pictures can be looked at with <see cref="SoftwareGraphics"/>.</summary>
    public static Headless Create(string? contentFolder = null, string? userFolder = null, HeadlessGraphics? graphics = null) =>
        new(contentFolder, userFolder, graphics ?? new HeadlessGraphics());

    public void Dispose()
    {
        if (_ownFolder is not null)
            Directory.Delete(_ownFolder, recursive: true);
    }
}
