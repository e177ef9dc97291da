namespace GameEngine;

/// <summary>The audio backend. Without a device all calls succeed silently. Calls for a voice that has ended are allowed.</summary>
public interface ISoundDevice
{
    /// <summary>
    /// Starts a sound at an offset in seconds and returns a voice id above 0. A looping sound repeats from its beginning.
    /// </summary>
    int Play(SoundSamples samples, float start, float volume, bool loop);
    void SetVolume(int voice, float volume);
    void Pause(int voice);
    void Resume(int voice);
    void Stop(int voice);
}
