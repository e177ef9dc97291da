using System.Collections;
using GameEngine;

namespace Ostrel.Core.Extensions;

public static class AnimationExtension
{
    /// <summary>Stops the animation on the first frame of its default clip.</summary>
    public static void Reset(this Animation animation)
    {
        animation.Rewind();
        animation.Play();
        animation.Sample();
        animation.Stop();
    }

    /// <summary>Restarts a clip, even one that is playing, and makes it the default clip.</summary>
    public static bool PlayFromStart(this Animation animation, Clip clip)
    {
        animation.Default = clip;
        animation.Stop();
        return animation.Play(clip.Name);
    }

    /// <summary>A routine that plays the clip to its end. It ends at once when there is no clip of this name.</summary>
    public static IEnumerator PlayUntilFinished(this Animation animation, string name)
    {
        if (animation.Find(name) is not { } clip)
            yield break;
        animation.PlayFromStart(clip);
        yield return new WaitForSeconds(clip.Length);
    }

    /// <inheritdoc cref="PlayUntilFinished"/>
    public static IEnumerator CrossFadeUntilFinished(this Animation animation, string name)
    {
        if (animation.Find(name) is not { } clip)
            yield break;
        animation.Default = clip;
        animation.CrossFade(name);
        yield return new WaitForSeconds(clip.Length);
    }
}
