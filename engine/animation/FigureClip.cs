namespace GameEngine;

/// <summary>A movement of the whole figure: a track for each part that it names.</summary>
public sealed class FigureClip(string name, float length, bool loops, IReadOnlyDictionary<string, PoseTrack> tracks)
{
    public string Name => name;
    public float Length => length;

    /// <summary>What it does when nobody says otherwise.</summary>
    public bool Loops => loops;

    public KeyPose PoseOf(string part, float time) => tracks.TryGetValue(part, out var track) ? track.At(time) : KeyPose.Rest;
}
