/*
 * Wraps an audio source and polls it to notice the end of a sound. The Play overloads that take
 * loop and volume go through Start, which stores the callback and sets _isDirty; Update then waits
 * until the source is neither paused nor playing. Stop drops the callback and ends the watch.
 */
using GameEngine;
using Ostrel.Core.Loggers;

namespace Ostrel.Core.Behaviours;

/// <summary>Plays the audio source of its object and calls back when the sound has ended. A stopped sound gets no callback.</summary>
public sealed class AudioPlayer : Component, IUpdated
{
    private AudioSource _audioSource = null!;
    private Action? _onPlayFinished;
    private bool _isPause;

    /// <summary>True while <see cref="Update"/> watches for the end of the sound.</summary>
    private bool _isDirty;

    public AudioSource Source => _audioSource;
    public bool IsPlaying => _audioSource.IsPlaying;
    public bool IsPause => _isPause;
    public float Volume
    {
        get => _audioSource.Volume;
        set => _audioSource.Volume = value;
    }

    /// <summary>
    /// Keeps the loop and volume settings of the source and registers no callback.
    /// </summary>
    public void Play()
    {
        if (CanPlay())
            _audioSource.Play();
    }

    public void Play(bool loop, float volume, Action? onPlayFinished)
    {
        if (CanPlay())
            Start(loop, volume, onPlayFinished);
    }

    public void Play(bool loop, float volume, bool destroyWhenFinished) => Play(loop, volume, destroyWhenFinished ? Object.Destroy : null);

    public void Play(SoundSamples clip, bool loop, float volume, Action? onPlayFinished)
    {
        // Stopping first discards the previous sound's callback, so that it cannot fire for the
        // new clip.
        Stop();
        _audioSource.Clip = clip;
        Start(loop, volume, onPlayFinished);
    }

    public void Stop()
    {
        _audioSource.Stop();
        _onPlayFinished = null;
        _isDirty = _isPause = false;
    }

    public void Pause()
    {
        _isPause = true;
        _audioSource.Pause();
    }

    public void UnPause()
    {
        _isPause = false;
        _audioSource.Resume();
    }

    public void Mute() => _audioSource.Mute = true;

    public void UnMute() => _audioSource.Mute = false;

    public void Update()
    {
        // The pause flag is tested as well, because a paused source that reports it is not playing
        // would otherwise count as finished.
        if (!_isDirty || _isPause || _audioSource.IsPlaying)
            return;
        // The state is cleared before the call, because the callback may itself start a sound.
        // Clearing it afterwards would erase the new callback and end the new watch.
        var finished = _onPlayFinished;
        _onPlayFinished = null;
        _isDirty = false;
        finished?.Invoke();
    }

    protected override void OnAwake() => _audioSource = Object.GetOrAddComponent<AudioSource>();

    /// <summary>Also stops the sound that is playing.</summary>
    private bool CanPlay()
    {
        if (_audioSource.Clip == null)
        {
            Logger.Error("AudioClip not set.");
            return false;
        }
        if (_audioSource.IsPlaying)
            Stop();
        return true;
    }

    private void Start(bool loop, float volume, Action? onPlayFinished)
    {
        _onPlayFinished = onPlayFinished;
        _audioSource.Loop = loop;
        _audioSource.Volume = volume;
        _audioSource.Play();
        _isDirty = true;
    }
}
