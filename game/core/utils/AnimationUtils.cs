using GameEngine;
using Ostrel.Core.Behaviours;
using Ostrel.Core.Extensions;

namespace Hotfix.Common.Utils;

/// <summary>Controls the animation of an object or, with <c>isOnlyPlaySelf: false</c>, those of its active descendants too.</summary>
public static class AnimationUtils
{
    private const string ClosePanelAnimationName = "CloseAnimation";

    /// <summary>Moves every playing clip to its end.</summary>
    public static void PlayToEnd(Transform transform, bool isOnlyPlaySelf = true) => ForEach(transform, isOnlyPlaySelf, PlayToEnd);

    public static void PlayToEnd(Animation? animation)
    {
        if (animation == null)
            return;
        foreach (var clip in animation.Clips)
            if (clip.IsPlaying)
                clip.Fraction = 1;
    }

    public static void Play(Transform transform, bool isOnlyPlaySelf = true) =>
        ForEach(transform, isOnlyPlaySelf, static animation => animation.Play());

    /// <summary>Stops the animation on its first frame.</summary>
    public static void Reset(Transform transform, bool isOnlyPlaySelf = true) =>
        ForEach(transform, isOnlyPlaySelf, static animation => animation.Reset());

    public static void ResetAndPlay(Transform transform, bool isOnlyPlaySelf = true)
    {
        Reset(transform, isOnlyPlaySelf);
        Play(transform, isOnlyPlaySelf);
    }

    /// <summary>Makes the named clip the default. An unknown name logs an error and changes nothing.</summary>
    public static void SetAnimationClip(Transform transform, string name)
    {
        if (transform.GetComponent<Animation>() is { } animation && animation.Find(name) is { } clip)
            animation.Default = clip;
        else
            Logger.Error(LogTagDef.View, "Animation clip not found: {0}", name);
    }

    public static void ResetThenPlayByName(Transform transform, string name, bool isOnlyPlaySelf = true)
    {
        SetAnimationClip(transform, name);
        ResetAndPlay(transform, isOnlyPlaySelf);
    }

    /// <summary>Freezes the default clip at this fraction of its length.</summary>
    public static void SetAnimationProgress(Transform transform, float value)
    {
        if (transform.GetComponent<Animation>() is not { Default: { } clip } animation)
            return;
        animation.Play();
        (clip.Fraction, clip.Speed) = (value, 0);
    }

    public static void StopAnimation(Transform transform) => transform.GetComponent<Animation>()?.Stop();

    /// <summary>Stops the default clip on its last frame.</summary>
    public static void ResetToEnd(Transform transform)
    {
        if (transform.GetComponent<Animation>() is not { Default: { } clip } animation)
            return;
        animation.Play();
        clip.Fraction = 1;
        animation.Stop();
    }

    /// <summary>Completes after the close animation and a delay in seconds, or at once when the panel has no close animation.</summary>
    public static async Task PlayPanelCloseAnimation(Transform transform, CancellationToken token, float delay = 0)
    {
        if (
            transform == null
            || transform.GetComponent<AnimationList>() is not { } list
            || list.GetAnimation(ClosePanelAnimationName) is not { } clip
        )
            return;
        list.Play(ClosePanelAnimationName);
        await Wait.Seconds(clip.Length + delay, token);
    }

    private static void ForEach(Transform transform, bool isOnlyPlaySelf, Action<Animation> action)
    {
        if (isOnlyPlaySelf)
        {
            if (transform.GetComponent<Animation>() is { } own)
                action(own);
            return;
        }
        var animations = new List<Animation>();
        transform.Object.GetComponentsInChildren(animations, includeInactive: false);
        animations.ForEach(action);
    }
}
