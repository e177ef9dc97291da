using GameEngine;
using Ostrel.Core.Behaviours;

namespace Hotfix.Engine.Manager;

/// <summary>
/// Plays one kind of audio: music, sounds or voices. A play returns its id at once and starts when the clip has loaded, unless it was
/// stopped before. Players are pooled. Clips are cached only on request, because long ones would fill the memory.
/// </summary>
public sealed class AudioGroup(string name, SceneObject parent, bool keepsClips = false)
{
    private static int _lastAudioId;

    private readonly SceneObject _object = new(name, parent.Transform);
    private readonly AssetsPool _clips = new();
    private readonly Dictionary<int, AudioPlayer?> _playing = [];
    private readonly Stack<AudioPlayer> _idle = new();

    /// <summary>The volume that each play asked for, before the group's volume is applied.</summary>
    private readonly Dictionary<int, float> _volumes = [];
    private float _volume = 1;
    private bool _muted;

    public bool IsMuted() => _muted;

    /// <summary>Also mutes audio that starts later.</summary>
    public void MuteAll() => SetMuted(true);

    public void UnMuteAll() => SetMuted(false);

    /// <summary>Scales the volume of all current and later plays.</summary>
    public void SetVolume(float volume)
    {
        _volume = volume;
        foreach (var (audioId, player) in _playing)
            player?.Volume = _volumes[audioId] * volume;
    }

    public void Pause(int audioId) => GetAudioPlayer(audioId)?.Pause();

    public void UnPause(int audioId) => GetAudioPlayer(audioId)?.UnPause();

    /// <summary>Whether the audio is playing or still loading.</summary>
    public bool IsActive(int audioId) => _playing.ContainsKey(audioId);

    /// <summary>Returns null while the clip is loading and after it has ended.</summary>
    public AudioPlayer? GetAudioPlayer(int audioId) => _playing.GetValueOrDefault(audioId);

    /// <summary>Returns the audio id, which is unique among all groups.</summary>
    public int Play(string path, float volume, bool loop, float startTime = 0)
    {
        int audioId = NewAudioId();
        _playing[audioId] = null;
        LoadAndPlay(audioId, path, volume, loop, startTime).Forget();
        return audioId;
    }

    public int Play(SoundSamples clip, float volume, bool loop, float startTime = 0)
    {
        int audioId = NewAudioId();
        StartPlayer(audioId, clip, volume, loop, startTime);
        return audioId;
    }

    public void Stop(int audioId)
    {
        _volumes.Remove(audioId);
        if (!_playing.Remove(audioId, out var player) || player == null)
            return;
        player.Stop();
        player.Source.Clip = null;
        _idle.Push(player);
        if (!keepsClips)
            _clips.RemoveAllAssets();
    }

    public void StopAll()
    {
        foreach (int audioId in _playing.Keys.ToArray())
            Stop(audioId);
    }

    public void Close()
    {
        StopAll();
        _clips.RemoveAllAssets();
        _object.Destroy();
    }

    private static int NewAudioId() => ++_lastAudioId;

    private void SetMuted(bool muted)
    {
        _muted = muted;
        foreach (var player in _playing.Values)
            player?.Source.Mute = muted;
    }

    private async Task LoadAndPlay(int audioId, string path, float volume, bool loop, float startTime)
    {
        var clip = await _clips.LoadAssetAsync<SoundSamples>(path, CancellationToken.None);
        if (!IsActive(audioId))
            return;
        if (clip == null)
        {
            Logger.Error(LogTagDef.Audio, "Load audio failed, path: {0}", path);
            Stop(audioId);
            return;
        }
        StartPlayer(audioId, clip, volume, loop, startTime);
    }

    private void StartPlayer(int audioId, SoundSamples clip, float volume, bool loop, float startTime)
    {
        if (!_idle.TryPop(out var player))
            player = new SceneObject("AudioPlayer", _object.Transform).AddComponent<AudioPlayer>();
        _playing[audioId] = player;
        _volumes[audioId] = volume;
        player.Source.Mute = _muted;
        player.Source.StartTime = startTime;
        player.Play(clip, loop, volume * _volume, () => Stop(audioId));
    }
}
