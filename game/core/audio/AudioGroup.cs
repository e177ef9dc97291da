using GameEngine;
using Ostrel.Core.Behaviours;

namespace Hotfix.Engine.Manager;

/// <param name="DestroyAudioOnFinished">Drops views and clips after use instead of caching them; long clips would fill the memory.</param>
public sealed record AudioGroupContext(string? Name, bool DestroyAudioOnFinished);

/// <summary>
/// Plays one kind of audio: music, sounds or voices. A play returns its id at once and starts when the clip has loaded, unless it was
/// stopped before.
/// </summary>
[ViewLevel(ViewLevel.TopView)]
public sealed class AudioGroup : AudioObjectView
{
    private static int _lastAudioId;

    /// <summary>The plays that are loading or playing, each with the volume that it asked for.</summary>
    private readonly Dictionary<int, float> _requests = [];
    private readonly Dictionary<int, AudioView> _audioViews = [];
    private readonly Queue<AudioView> _audioViewCache = [];
    private bool _destroyAudioOnFinished;
    private float _volume = 1;
    private bool _muted;

    public static int NewAudioId() => ++_lastAudioId;

    public bool IsMuted() => _muted;

    /// <summary>Also mutes audio that starts later.</summary>
    public void MuteAll() => SetMuted(true);

    public void UnMuteAll() => SetMuted(false);

    /// <summary>Scales the volume of all current and later plays.</summary>
    public void SetVolume(float volume)
    {
        _volume = volume;
        foreach (var (audioId, view) in _audioViews)
            view.Volume = _requests[audioId] * volume;
    }

    public void Pause(int audioId) => GetAudioPlayer(audioId)?.Pause();

    public void UnPause(int audioId) => GetAudioPlayer(audioId)?.UnPause();

    /// <summary>Whether the audio is playing or still loading.</summary>
    public bool IsActive(int audioId) => _requests.ContainsKey(audioId);

    /// <summary>Returns null while the clip is loading and after it has ended.</summary>
    public AudioPlayer? GetAudioPlayer(int audioId) => _audioViews.GetValueOrDefault(audioId)?.Player;

    /// <summary>Returns the audio id, which is unique among all groups.</summary>
    public int Play(string path, float volume, bool loop, float startTime = 0)
    {
        int audioId = AddRequest(volume);
        LoadAndStart(audioId, path, loop, startTime).Forget();
        return audioId;
    }

    public int Play(SoundSamples clip, float volume, bool loop, float startTime = 0)
    {
        int audioId = AddRequest(volume);
        Start(audioId, clip, loop, startTime).Forget();
        return audioId;
    }

    /// <param name="destroy">Destroys the view even if this group caches its views.</param>
    public void Stop(int audioId, bool destroy = false)
    {
        _requests.Remove(audioId);
        if (!_audioViews.Remove(audioId, out var view))
            return;
        if (destroy || _destroyAudioOnFinished)
            view.Recycle();
        else if (view.Close())
            _audioViewCache.Enqueue(view);
        if (_destroyAudioOnFinished)
            AssetsPool!.RemoveAllAssets();
    }

    public void StopAll(bool destroy = false)
    {
        foreach (int audioId in _requests.Keys.ToArray())
            Stop(audioId, destroy);
    }

    public void OnPlayFinished(AudioView view) => Stop(view.AudioId);

    protected override SceneObject CreateObject(Transform? parent) => new(nameof(AudioGroup), parent);

    protected override Transform? GetTopViewInitialParent() => null;

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is AudioGroupContext group)
            (Object.Name, _destroyAudioOnFinished) = (group.Name ?? nameof(AudioGroup), group.DestroyAudioOnFinished);
        return Task.FromResult(true);
    }

    protected override bool OnClose()
    {
        StopAll(destroy: true);
        while (_audioViewCache.TryDequeue(out var view))
            view.Recycle();
        return true;
    }

    private int AddRequest(float volume)
    {
        int audioId = NewAudioId();
        _requests[audioId] = volume;
        return audioId;
    }

    private void SetMuted(bool muted)
    {
        _muted = muted;
        foreach (var view in _audioViews.Values)
            view.Player.Source.Mute = muted;
    }

    private async Task LoadAndStart(int audioId, string path, bool loop, float startTime)
    {
        var clip = await LoadAssetAsync<SoundSamples>(path);
        if (!IsActive(audioId))
            return;
        if (clip == null)
        {
            Logger.Error(LogTagDef.Audio, "Load audio failed, path: {0}", path);
            Stop(audioId);
            return;
        }
        await Start(audioId, clip, loop, startTime);
    }

    /// <summary>An audio view loads nothing, so this completes at once and no stop can come in between.</summary>
    private async Task Start(int audioId, SoundSamples clip, bool loop, float startTime)
    {
        if (_audioViewCache.TryDequeue(out var view))
            await view.Open();
        else
            view = (await CreateSubView<AudioView>(Transform))!;
        view.AudioId = audioId;
        view.Player.Source.Mute = _muted;
        _audioViews[audioId] = view;
        await view.Refresh(new AudioViewContext(clip, loop, _requests[audioId] * _volume, startTime, OnPlayFinished));
    }
}
