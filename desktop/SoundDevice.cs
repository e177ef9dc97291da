/*
 * Callers edit a list of voices under a lock, and SoundOutput calls Mix to add these voices into
 * its buffer under the same lock. Callers know a voice only by its number. A voice that has ended
 * leaves the list after a mix, and later changes to its number do nothing.
 */
using GameEngine;

namespace Desktop;

/// <summary>Mixes all voices into one stream on the audio thread, so that slow frames cause no dropouts.</summary>
internal sealed class SoundDevice : ISoundDevice, IDisposable
{
    private readonly Lock _lock = new();
    private readonly List<Voice> _voices = [];
    private readonly SoundOutput _output;
    private int _lastVoice;

    public SoundDevice() => _output = new(Mix);

    public int Play(SoundSamples samples, float start, float volume, bool loop)
    {
        _lastVoice++;
        lock (_lock)
            _voices.Add(new(_lastVoice, samples, start, volume, loop));
        return _lastVoice;
    }

    public void SetVolume(int voice, float volume) => Change(voice, found => found.Volume = volume);

    public void Pause(int voice) => Change(voice, static found => found.IsPaused = true);

    public void Resume(int voice) => Change(voice, static found => found.IsPaused = false);

    public void Stop(int voice) => Change(voice, static found => found.IsStopped = true);

    public void Dispose() => _output.Dispose();

    /// <summary>Bends a sum of loud sounds softly towards 1, where the device would cut it off with a crackle.</summary>
    internal static float Soften(float sample)
    {
        // Up to .8 a sample passes unchanged. Above that, 1.0 gives .8 + .2 * tanh(1), about .95.
        // The curve leaves the straight part with the same slope, so there is no kink to hear.
        const float straight = .8f;
        float above = MathF.Abs(sample) - straight;
        return above <= 0 ? sample : MathF.CopySign(straight + (1 - straight) * MathF.Tanh(above / (1 - straight)), sample);
    }

    private void Change(int voice, Action<Voice> change)
    {
        lock (_lock)
            if (_voices.Find(candidate => candidate.Number == voice) is { } found)
                change(found);
    }

    private void Mix(Span<float> output)
    {
        // Voices add to what the buffer holds, so it must start at zero.
        output.Clear();
        lock (_lock)
        {
            foreach (var voice in _voices)
                voice.AddTo(output, SoundOutput.Rate);
            _voices.RemoveAll(static voice => voice.HasEnded);
        }
        foreach (ref float sample in output)
            sample = Soften(sample);
    }
}
