using GameEngine;
using Ostrel.Core.Behaviours;

namespace Hotfix.Engine.Manager;

/// <summary>
/// What plays of one kind: music, sounds or voices. A clip is asked for by its path and answered with an id at once; it is heard when it is
/// loaded, unless it was stopped before. Players are used again and again, and so are clips if asked: long ones would fill the memory.
/// </summary>
internal sealed class AudioGroup(string name, SceneObject parent, bool keepsClips = false)
{
    private static int _lastAudioId;

    private readonly SceneObject _object = new(name, parent.Transform);
    private readonly AssetsPool _clips = new();
    private readonly Dictionary<int, AudioPlayer?> _playing = [];
    private readonly Stack<AudioPlayer> _idle = new();

    /// <summary>Also for what starts later.</summary>
    public bool IsMuted
    {
        get;
        set
        {
            field = value;
            foreach (var player in _playing.Values)
                player?.Source.Mute = value;
        }
    }

    /// <summary>It plays, or is about to.</summary>
    public bool IsActive(int audioId) => _playing.ContainsKey(audioId);

    /// <summary>Null while its clip is still loading, and when it has ended.</summary>
    public AudioPlayer? GetAudioPlayer(int audioId) => _playing.GetValueOrDefault(audioId);

    /// <summary>Ids are unique among all groups.</summary>
    public int Play(string path, float volume, bool loop, float startTime = 0)
    {
        int audioId = ++_lastAudioId;
        _playing[audioId] = null;
        LoadAndPlay(audioId, path, volume, loop, startTime).Forget();
        return audioId;
    }

    public void Stop(int audioId)
    {
        if (!_playing.Remove(audioId, out var player) || player == null)
            return;
        player.Stop();
        player.Source.Clip = null;
        _idle.Push(player);
        if (!keepsClips)
            _clips.RemoveAllAssets();
    }

    public void Close()
    {
        foreach (int audioId in _playing.Keys.ToArray())
            Stop(audioId);
        _clips.RemoveAllAssets();
        _object.Destroy();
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
        if (!_idle.TryPop(out var player))
            player = new SceneObject("AudioPlayer", _object.Transform).AddComponent<AudioPlayer>();
        _playing[audioId] = player;
        player.Source.Mute = IsMuted;
        player.Source.StartTime = startTime;
        player.Play(clip, loop, volume, () => Stop(audioId));
    }
}
