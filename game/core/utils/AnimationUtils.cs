using GameEngine;
using Ostrel.Core.Behaviours;
using Ostrel.Core.Extensions;

namespace Hotfix.Common.Utils;

/// <summary>Clips of an object, or with <c>isOnlyPlaySelf: false</c> those of all active objects below it, too.</summary>
public static class AnimationUtils
{
    private const string ClosePanelAnimationName = "CloseAnimation";

    /// <summary>What plays jumps to its end.</summary>
    public static void PlayToEnd(Transform transform, bool isOnlyPlaySelf = true) =>
        ForEach(
            transform,
            isOnlyPlaySelf,
            static animation =>
            {
                foreach (var clip in animation.Clips)
                    if (clip.IsPlaying)
                        clip.Fraction = 1;
            }
        );

    public static void Play(Transform transform, bool isOnlyPlaySelf = true) =>
        ForEach(transform, isOnlyPlaySelf, static animation => animation.Play());

    /// <summary>Shows the first moment and stands still.</summary>
    public static void Reset(Transform transform, bool isOnlyPlaySelf = true) =>
        ForEach(transform, isOnlyPlaySelf, static animation => animation.Reset());

    public static void ResetAndPlay(Transform transform, bool isOnlyPlaySelf = true)
    {
        Reset(transform, isOnlyPlaySelf);
        Play(transform, isOnlyPlaySelf);
    }

    /// <summary>The clip is the default one from now on. Without such a clip, one error line and the present one stays.</summary>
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

    /// <summary>Shows the default clip at this part of its length, frozen.</summary>
    public static void SetAnimationProgress(Transform transform, float value)
    {
        if (transform.GetComponent<Animation>() is not { Default: { } clip } animation)
            return;
        animation.Play();
        (clip.Fraction, clip.Speed) = (value, 0);
    }

    public static void StopAnimation(Transform transform) => transform.GetComponent<Animation>()?.Stop();

    /// <summary>Shows the last moment of the default clip and stands still.</summary>
    public static void ResetToEnd(Transform transform)
    {
        if (transform.GetComponent<Animation>() is not { Default: { } clip } animation)
            return;
        animation.Play();
        clip.Fraction = 1;
        animation.Stop();
    }

    /// <summary>Ends when the panel has closed and the delay, in seconds, is over; at once when it has no such clip.</summary>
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
