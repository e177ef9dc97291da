namespace GameEngine;

/// <summary>A decoded sound.</summary>
public sealed record SoundSamples(short[] Data, int Channels, int Rate)
{
    public float Seconds => Data.Length / (float)(Channels * Rate);
}
