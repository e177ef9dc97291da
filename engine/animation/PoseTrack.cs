namespace GameEngine;

/// <summary>The poses of one thing at their moments. Before the first and after the last key it holds their pose.</summary>
public sealed class PoseTrack(PoseTrack.Key[] keys)
{
    /// <param name="Ease">The way to this key.</param>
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
