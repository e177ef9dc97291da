namespace GameEngine;

/// <summary>A figure's animation, with one track for each part that it moves.</summary>
public sealed class FigureClip(string name, float length, bool loops, IReadOnlyDictionary<string, PoseTrack> tracks)
{
    public string Name => name;
    public float Length => length;

    /// <summary>Whether the clip loops when it starts automatically.</summary>
    public bool Loops => loops;

    public KeyPose PoseOf(string part, float time) => tracks.TryGetValue(part, out var track) ? track.At(time) : KeyPose.Rest;
}
