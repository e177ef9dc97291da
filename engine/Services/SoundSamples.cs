namespace GameEngine;

/// <summary>A decoded sound: 16-bit samples, interleaved when there are two channels.</summary>
public sealed record SoundSamples(short[] Data, int Channels, int Rate)
{
    public float Seconds => Data.Length / (float)(Channels * Rate);
}
