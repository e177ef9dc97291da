using GameEngine;

namespace Tests;

/// <summary>A game loop without a window, on a clock that the test steps. An error in the log fails the test unless it expects one.</summary>
public sealed class TestLoop : IDisposable
{
    private readonly List<string> _errors = [];
    private bool _errorsExpected;

    /// <summary>Loads the built content, or that of another folder, when asked to; otherwise there are no assets.</summary>
    public TestLoop(bool content = false, HeadlessGraphics? graphics = null, string? contentFolder = null, ContentPack? pack = null)
    {
        // Disposes the loop of an earlier test whose constructor failed, or all later tests would fail too.
        if (GameLoop.IsRunning)
            GameLoop.Current.Dispose();
        World = Headless.Create(content ? BuiltContent.Folder : contentFolder, graphics: graphics);
        EngineLog.Written += Listen;
        Loop = new(pack == null ? World.Services : World.Services with { Pack = pack });
    }

    public Headless World { get; }
    public GameLoop Loop { get; }
    public HeadlessInput Input => World.Input;
    public IReadOnlyList<string> Errors => _errors;

    public void ExpectErrors() => _errorsExpected = true;

    /// <summary>Runs frames of a sixtieth of a second.</summary>
    public void Step(int frames = 1)
    {
        for (int i = 0; i < frames; i++)
            Loop.Step(1 / 60f);
    }

    public void Seconds(double seconds, float step = 1 / 60f)
    {
        for (double left = seconds; left > 1e-4; left -= step)
            Loop.Step((float)Math.Min(step, left));
    }

    public void Dispose()
    {
        Loop.Dispose();
        World.Dispose();
        EngineLog.Written -= Listen;
        if (!_errorsExpected)
            Assert.Empty(_errors);
    }

    private void Listen(EngineLogKind kind, string text)
    {
        if (kind == EngineLogKind.Error)
            _errors.Add(text);
    }
}
