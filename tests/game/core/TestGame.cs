using Game;
using GameEngine;
using Hotfix.Engine;
using Hotfix.Engine.Views;
using Tests.Engine.Input;

namespace Tests.Game.Core;

/// <summary>
/// Runs the game logic on a stepped clock, with the test's own tables or the built content. Step once before starting asynchronous work:
/// the test framework replaces the loop's synchronization context, and the work would never resume.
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

    public IUIManager UI => HotfixApp.Instance().GetUIManager();

    /// <summary>Creates a game for testing single views, with the built content and the permanent panels.</summary>
    public static TestGame WithViews()
    {
        var game = new TestGame(built: true);
        game.Until(() => game.UI.GetCanvasByViewLevel(UILevel.Cache)!.ChildCount == 4);
        return game;
    }

    /// <summary>Steps until the work is done.</summary>
    public T Await<T>(Task<T> work)
    {
        Until(() => work.IsCompleted);
        return work.GetAwaiter().GetResult();
    }

    public T Open<T>(object? context = null)
        where T : View => Await(View.CreateTopView<T>(default, context))!;

    public void Tap(Transform button)
    {
        Loop.Input.Tap(TestScreen.MiddleOf((RectTransform)button));
        Loop.Step();
    }

    public void Dispose()
    {
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
        Loop.Dispose();
        _content.Dispose();
    }

    /// <summary>Steps at least once, which restores the loop's synchronization context.</summary>
    private void Until(Func<bool> condition)
    {
        for (int i = 0; i < 600 && (i == 0 || !condition()); i++)
        {
            Loop.Loop.Assets.FinishPictures();
            Loop.Step();
        }
        Assert.True(condition(), "Nothing came of it within ten seconds.");
    }
}
