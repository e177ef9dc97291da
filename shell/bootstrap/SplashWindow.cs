/*
 * Fades each image in, holds it and fades it out, which takes 0.8 + 0.5 + 0.8 = 2.1 seconds; Play
 * ends after the last image or at the first press, whichever comes sooner.
 */
using GameEngine;

namespace Game.Hotfix;

/// <summary>Fades the splash images in and out, one after the other.</summary>
public sealed class SplashWindow : SinglePanel<SplashWindow>
{
    private const int SplashCount = 1;
    private const float SplashInterval = .8f,
        StayDuration = .5f;

    private readonly List<Image> _splashes = [];

    protected override string PrefabPath => "Assets/Bundles/UI/UIView/Splash/Prefabs/SplashWindow.prefab";

    /// <summary>Plays the splash to its end, or until the player taps.</summary>
    public async Task Play()
    {
        using var end = CancellationTokenSource.CreateLinkedTokenSource(Root.DestroyToken);
        // WhenAny returns the task that finished first; the second await takes that task's own
        // outcome, so its exception or cancellation reaches the caller.
        await await Task.WhenAny(ShowAll(end.Token), Wait.Until(static () => GameLoop.Current.Input.WasPressed, end.Token));
        // Ends the waits of the task that lost.
        end.Cancel();
        Close();
    }

    protected override void OnCreate()
    {
        // Images are numbered from 1, and the first gap ends the search.
        for (int i = 1; i <= SplashCount && Root.Find($"Image_{i}")?.GetComponent<Image>() is { } splash; i++)
        {
            splash.Color = splash.Color.WithAlpha(0);
            _splashes.Add(splash);
        }
    }

    private async Task ShowAll(CancellationToken token)
    {
        foreach (var splash in _splashes)
        {
            await splash.TweenAlpha(1, SplashInterval);
            await Wait.Seconds(StayDuration, token);
            await splash.TweenAlpha(0, SplashInterval);
        }
    }
}
