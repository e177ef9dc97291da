using Game;
using Hotfix.Engine;

namespace Tests.Game.Core;

/// <summary>
/// The whole game logic on a clock that the test steps and on the tables that it writes, or on the built content. A test that starts work which
/// goes on by itself takes a step first: the test framework has put a context of its own in the place of the loop's, and would wait for ever.
/// </summary>
public sealed class TestGame : IDisposable
{
    /// <summary>A Tuesday evening in 2023.</summary>
    public const long StartTime = 1_700_000_000;

    private readonly TestContent _content;

    public TestGame(TestContent? content = null, bool built = false)
    {
        _content = content ?? new();
        Loop = built ? new(content: true) : new(contentFolder: _content.Write());
        GameApp.Instance().Initialize();
        var start = HotfixApp.Instance().Start();
        for (int i = 0; i < 100 && !start.IsCompleted; i++)
            Loop.Step();
        Assert.True(start.IsCompletedSuccessfully, $"The game did not start: {start.Exception}");
        Now = StartTime;
    }

    public TestLoop Loop { get; }

    /// <summary>The server's clock.</summary>
    public long Now
    {
        get => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();
        set =>
            HotfixApp
                .Instance()
                .GetNetworkManager()
                .SetStampOffset(value - HotfixApp.Instance().GetNetworkManager().GetRealGameServerStamp());
    }

    public void Dispose()
    {
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
        Loop.Dispose();
        _content.Dispose();
    }
}
