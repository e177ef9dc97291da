namespace GameEngine;

/// <summary>What plays sound. Without a device all calls succeed and nothing is heard.</summary>
public interface ISoundDevice
{
    /// <summary>Starts 16-bit samples, interleaved when there are two channels; the number of the voice is above 0.</summary>
    int Play(SoundSamples samples, float start, float volume, bool loop);
    void SetVolume(int voice, float volume);
    void Pause(int voice);
    void Resume(int voice);
    void Stop(int voice);
    /// <summary>Called once a frame: long tunes are handed on in pieces.</summary>
    void Update();
}
