using Game;
using GameEngine;
using Hotfix.Engine;
using Hotfix.Engine.Views;

namespace Tests.UI.Views;

/// <summary>The whole game logic with the shipped content, on a clock that the test steps. What it shows can be saved as a picture.</summary>
public sealed class TestScreen : IDisposable
{
    private readonly SoftwareGraphics? _picture;

    public TestScreen(bool draws = false)
    {
        _picture = draws ? new() : null;
        Loop = new(content: true, graphics: _picture);
        GameApp.Instance().Initialize();
        Assert.True(HotfixApp.Instance().Start().IsCompletedSuccessfully);
        Loop.Step(60); // the permanent panels
    }

    public TestLoop Loop { get; }
    public IUIManager UI => HotfixApp.Instance().GetUIManager();

    /// <summary>Steps until the work is done.</summary>
    public T Await<T>(Task<T> work)
    {
        for (int i = 0; i < 600 && !work.IsCompleted; i++)
            Loop.Step();
        Assert.True(work.IsCompleted, "Nothing came of it within ten seconds.");
        return work.GetAwaiter().GetResult();
    }

    public T Open<T>(object? context = null) where T : View => Await(View.CreateTopView<T>(default, context))!;

    public void Save(string file)
    {
        Loop.Loop.Assets.FinishPictures();
        Loop.Seconds(1);
        _picture!.SavePng(file);
    }

    public void Dispose()
    {
        HotfixApp.Instance().Destroy();
        GameApp.Instance().Destroy();
        File.WriteAllLines("/tmp/views-errors.txt", Loop.Errors); // TEMP
        Loop.Dispose();
    }
}
