namespace Hotfix.Engine.Manager;

/// <summary>
/// Plays any number of sounds, one piece of music and one voice at a time. Volumes go from 0 to 1; audio ids are above 0.
/// </summary>
public interface IAudioManager
{
    /// <summary>The start time is an offset into the clip, in seconds. An empty path plays nothing and returns 0.</summary>
    int PlaySound(string path, float volume, bool loop, float startTime);
    void StopSound(int audioId);
    void MuteSound();
    void UnMuteSound();
    bool IsSoundMuted();

    /// <summary>Replaces the current music. Music that is playing already is not restarted.</summary>
    int PlayMusic(string path, float volume, bool loop);
    void StopMusic(int audioId);
    void StopCurrentMusic();
    void MuteMusic();
    void UnMuteMusic();
    bool IsMusicMuted();

    int PlayVoice(string path, float volume, bool loop);
    void StopVoice(int audioId);
}
