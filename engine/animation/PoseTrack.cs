namespace GameEngine;

/// <summary>A sequence of keyframes. Before the first and after the last key it holds that key's pose.</summary>
public sealed class PoseTrack(PoseTrack.Key[] keys)
{
    /// <param name="Ease">The easing from the previous key to this one.</param>
    public readonly record struct Key(float Time, Ease Ease, KeyPose Pose);

    public KeyPose At(float time)
    {
        int next = 0;
        while (next < keys.Length && keys[next].Time <= time)
            next++;
        if (next == 0 || next == keys.Length)
            return keys[Math.Max(0, next - 1)].Pose;
        ref readonly Key from = ref keys[next - 1],
            to = ref keys[next];
        return KeyPose.Mix(from.Pose, to.Pose, to.Ease.At((time - from.Time) / (to.Time - from.Time)));
    }
}
