namespace Hotfix.Engine.Manager;

/// <summary>Sounds, one piece of music and one voice at a time. Volumes go from 0 to 1; ids are above 0.</summary>
public interface IAudioManager
{
    /// <summary>Starts that many seconds after the beginning of the clip. 0, and silence, for an empty path.</summary>
    int PlaySound(string path, float volume, bool loop, float startTime);
    void StopSound(int audioId);
    void MuteSound();
    void UnMuteSound();
    bool IsSoundMuted();

    /// <summary>Replaces what plays; the same music goes on.</summary>
    int PlayMusic(string path, float volume, bool loop);
    void StopMusic(int audioId);
    void StopCurrentMusic();
    void MuteMusic();
    void UnMuteMusic();
    bool IsMusicMuted();

    int PlayVoice(string path, float volume, bool loop);
    void StopVoice(int audioId);
}
