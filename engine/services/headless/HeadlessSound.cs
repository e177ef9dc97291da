/*
 * Appends one record per Play call and returns the new count as the voice id, so the first sound
 * is voice 1 and the other calls find their record at id - 1. Records stay listed after Stop.
 */
namespace GameEngine;

/// <summary>A silent sound device that records every started sound, in order.</summary>
public sealed class HeadlessSound : ISoundDevice
{
    private readonly List<HeadlessVoice> _voices = [];

    public IReadOnlyList<HeadlessVoice> Voices => _voices;

    public int Play(SoundSamples samples, float start, float volume, bool loop)
    {
        _voices.Add(new(samples, start, loop) { Volume = volume });
        return _voices.Count;
    }

    public void SetVolume(int voice, float volume) => _voices[voice - 1].Volume = volume;

    public void Pause(int voice) => _voices[voice - 1].IsPaused = true;

    public void Resume(int voice) => _voices[voice - 1].IsPaused = false;

    public void Stop(int voice) => _voices[voice - 1].IsStopped = true;
}
