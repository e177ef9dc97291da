namespace GameEngine;

/// <summary>What plays sound. Without a device all calls succeed and nothing is heard. A voice that has ended may still be called.</summary>
public interface ISoundDevice
{
    /// <summary>Starts a sound some seconds after its beginning; one that loops goes on from its beginning. The number of the voice is above 0.</summary>
    int Play(SoundSamples samples, float start, float volume, bool loop);
    void SetVolume(int voice, float volume);
    void Pause(int voice);
    void Resume(int voice);
    void Stop(int voice);
}
