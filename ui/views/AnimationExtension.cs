using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>Clips that a view waits for. One that the object lacks is a line in the log, and whoever waits goes on at once.</summary>
public static class AnimationExtension
{
    /// <summary>Ends when the clip has, and so many seconds later.</summary>
    public static Task PlayUntilFinished(this Animation animation, string name, CancellationToken token, float delay = 0) =>
        animation.Play(name) ? Wait.Seconds(animation.Find(name)!.Length + delay, token) : Task.CompletedTask;

    /// <summary>The same, but it changes over softly from the present pose.</summary>
    public static Task CrossFadeUntilFinished(this Animation animation, string name, CancellationToken token, float delay = 0) =>
        animation.CrossFade(name) ? Wait.Seconds(animation.Find(name)!.Length + delay, token) : Task.CompletedTask;
}
