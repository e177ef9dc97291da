using System.Collections;
using GameEngine;

namespace Ostrel.Core.Extensions;

public static class AnimationExtension
{
    /// <summary>The object shows the first moment of its default clip, and nothing plays.</summary>
    public static void Reset(this Animation animation)
    {
        animation.Rewind();
        animation.Play();
        animation.Sample();
        animation.Stop();
    }

    /// <summary>Starts a clip anew, also while it plays. It is the default one from now on.</summary>
    public static bool PlayFromStart(this Animation animation, Clip clip)
    {
        animation.Default = clip;
        animation.Stop();
        return animation.Play(clip.Name);
    }

    /// <summary>A routine that ends with the clip; at once when there is none of this name.</summary>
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
