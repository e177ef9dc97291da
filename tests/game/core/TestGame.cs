using Game;
using Hotfix.Engine;

namespace Tests.Game.Core;

/// <summary>The whole game logic on a clock that the test steps and on the tables that it writes.</summary>
public sealed class TestGame : IDisposable
{
    /// <summary>A Tuesday evening in 2023.</summary>
    public const long StartTime = 1_700_000_000;

    private readonly TestContent _content;

    public TestGame(TestContent? content = null)
    {
        _content = content ?? new();
        Loop = new(contentFolder: _content.Write());
        GameApp.Instance().Initialize();
        Assert.True(HotfixApp.Instance().Start().IsCompletedSuccessfully);
        Now = StartTime;
    }

    public TestLoop Loop { get; }

    /// <summary>The server's clock.</summary>
    public long Now
    {
        get => HotfixApp.Instance().GetNetworkManager().GetGameServerStamp();
        set => HotfixApp.Instance().GetNetworkManager().SetStampOffset(value - HotfixApp.Instance().GetNetworkManager().GetRealGameServerStamp());
    }

    public void Dispose()
    {
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
        Loop.Dispose();
        _content.Dispose();
    }
}
