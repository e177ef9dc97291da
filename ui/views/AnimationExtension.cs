using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>Awaitable animation clips. A missing clip is logged, and the wait ends at once.</summary>
public static class AnimationExtension
{
    /// <summary>Plays the clip and completes <paramref name="delay"/> seconds after its end.</summary>
    public static Task PlayUntilFinished(this Animation animation, string name, CancellationToken token, float delay = 0) =>
        animation.Play(name) ? Wait.Seconds(animation.Find(name)!.Length + delay, token) : Task.CompletedTask;

    /// <summary>Like <see cref="PlayUntilFinished"/>, but cross-fades from the current pose.</summary>
    public static Task CrossFadeUntilFinished(this Animation animation, string name, CancellationToken token, float delay = 0) =>
        animation.CrossFade(name) ? Wait.Seconds(animation.Find(name)!.Length + delay, token) : Task.CompletedTask;
}
