/*
 * Holds the fixed arguments of one Play call and the volume, pause and stop state that
 * HeadlessSound changes later.
 */
namespace GameEngine;

/// <summary>One sound that was started.</summary>
public sealed class HeadlessVoice(SoundSamples samples, float start, bool loop)
{
    public SoundSamples Samples => samples;
    public float Start => start;
    public bool Loop => loop;
    public float Volume { get; internal set; }
    public bool IsPaused { get; internal set; }
    public bool IsStopped { get; internal set; }
}
