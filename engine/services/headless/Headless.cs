namespace GameEngine;

/// <summary>
/// The backends for tests and tools: output is recorded and input is scripted.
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

    /// <summary>
    /// Without a user folder, a temporary one is created and deleted on dispose. Pass a <see cref="SoftwareGraphics"/> to get pixels.
    /// </summary>
    public static Headless Create(string? contentFolder = null, string? userFolder = null, HeadlessGraphics? graphics = null) =>
        new(contentFolder, userFolder, graphics ?? new HeadlessGraphics());

    public void Dispose()
    {
        if (_ownFolder is not null)
            Directory.Delete(_ownFolder, recursive: true);
    }
}
