namespace GameEngine;

/// <summary>
/// Plays one clip at a time. The playing time follows the loop's clock, so the game behaves the same without a sound device. Disabling the
/// component stops the sound.
/// </summary>
public sealed class AudioSource : Component
{
    [Field]
    private bool _loop;

    [Field]
    private float _volume = 1;

    [Field]
    private bool _mute;
    private int _voice;
    private bool _isLooping;
    private double _end;
    private double? _leftWhenPaused;

    /// <summary>Setting another clip stops the current one; call <see cref="Play"/> to start it.</summary>
    public SoundSamples? Clip
    {
        get;
        set
        {
            if (ReferenceEquals(field, value))
                return;
            Stop();
            field = value;
        }
    }

    /// <summary>Takes effect at the next <see cref="Play"/>, like <see cref="StartTime"/>.</summary>
    public bool Loop
    {
        get => _loop;
        set => _loop = value;
    }

    /// <summary>The offset in seconds at which the clip starts.</summary>
    public float StartTime { get; set; }

    /// <summary>From 0 to 1; a change applies immediately.</summary>
    public float Volume
    {
        get => _volume;
        set => SetLoudness(Math.Clamp(value, 0, 1), _mute);
    }
    public bool Mute
    {
        get => _mute;
        set => SetLoudness(_volume, value);
    }

    /// <summary>False while paused, and when a clip that does not repeat has ended.</summary>
    public bool IsPlaying => _voice != 0 && _leftWhenPaused is null && (_isLooping || Now < _end - 1e-5);

    private static double Now => GameLoop.Current.Clock.RealTime;
    private static ISoundDevice Device => GameLoop.Current.Services.Sound;
    private float Loudness => _mute ? 0 : _volume;

    /// <summary>Restarts the clip if it is already playing.</summary>
    public void Play()
    {
        Stop();
        if (!IsLive || Clip is not { } clip)
            return;
        float start = Math.Clamp(StartTime, 0, clip.Seconds);
        _isLooping = _loop;
        _end = Now + clip.Seconds - start;
        _voice = Device.Play(clip, start, Loudness, _loop);
    }

    public void Pause()
    {
        if (!IsPlaying)
            return;
        _leftWhenPaused = _end - Now;
        Device.Pause(_voice);
    }

    public void Resume()
    {
        if (_leftWhenPaused is not { } left)
            return;
        _leftWhenPaused = null;
        _end = Now + left;
        Device.Resume(_voice);
    }

    public void Stop()
    {
        if (_voice == 0)
            return;
        Device.Stop(_voice);
        _voice = 0;
        _leftWhenPaused = null;
    }

    protected override void OnDisabled() => Stop();

    private void SetLoudness(float volume, bool mute)
    {
        (_volume, _mute) = (volume, mute);
        if (_voice != 0)
            Device.SetVolume(_voice, Loudness);
    }
}
