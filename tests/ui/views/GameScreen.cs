using Game;
using GameEngine;
using Hotfix.Engine;
using Hotfix.Engine.Views;

namespace Tests.UI.Views;

/// <summary>The game with its shipped content and without an island, for a test that opens views and taps on them.</summary>
public sealed class GameScreen : IDisposable
{
    private readonly SoftwareGraphics? _picture;

    /// <param name="draws">Needed for <see cref="Save"/>.</param>
    public GameScreen(bool draws = false)
    {
        _picture = draws ? new() : null;
        Loop = new(content: true, graphics: _picture);
        Loop.Step();
        GameApp.Instance().Initialize();
        Assert.True(HotfixApp.Instance().Start().IsCompletedSuccessfully);
        Until(() => UI.GetCanvasByViewLevel("Cache")!.ChildCount == 4); // the permanent panels
    }

    public TestLoop Loop { get; }
    public IUIManager UI => HotfixApp.Instance().GetUIManager();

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

    /// <summary>Writes down what is seen a second later.</summary>
    public void Save(string file)
    {
        Loop.Seconds(1);
        Loop.Loop.Assets.FinishPictures();
        Loop.Step();
        _picture!.SavePng(file);
    }

    public void Dispose()
    {
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
        Loop.Dispose();
    }

    private void Until(Func<bool> condition)
    {
        for (int i = 0; i < 600 && (i == 0 || !condition()); i++) // once in any case: it puts the loop's context in the place of the test framework's
        {
            Loop.Loop.Assets.FinishPictures();
            Loop.Step();
        }
        Assert.True(condition(), "Nothing came of it within ten seconds.");
    }
}
