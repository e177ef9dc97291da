/*
 * Plays a silent clip on an AudioSource and checks its state against the voices that the headless
 * sound device records. Time passes only when a test steps the loop, so the end of a clip can be
 * checked without waiting or real sound.
 */
using GameEngine;

namespace Tests.Engine.Audio;

public sealed class AudioSourceTests : IDisposable
{
    /// <summary>
    /// 16000 samples on one channel at 8000 a second last 2 seconds.
    /// </summary>
    private static readonly SoundSamples _twoSeconds = new(new short[2 * 8000], 1, 8000);
    private readonly TestLoop _test = new();
    private readonly AudioSource _source;

    public AudioSourceTests()
    {
        _source = new SceneObject("Sound").AddComponent<AudioSource>();
        _source.Clip = _twoSeconds;
    }

    public void Dispose() => _test.Dispose();

    /// <summary>
    /// The newest voice; it exists only after a Play that really started a sound.
    /// </summary>
    private HeadlessVoice Voice => _test.World.Sound.Voices[^1];

    [Fact]
    public void A_clip_ends_after_its_length_by_the_loops_clock()
    {
        _source.StartTime = .5f;
        _test.Loop.Clock.TimeScale = 0; // a time scale of 0 does not pause sounds
        _source.Play();
        // Starting at .5 leaves 1.5 seconds. After 1.4 the clip still plays, the 5 seconds of
        // pause do not count, and the last .1 ends it. Resuming after that must not revive it.
        _test.Seconds(1.4);
        Assert.True(_source.IsPlaying);
        _source.Pause();
        _test.Seconds(5);
        Assert.False(_source.IsPlaying);
        _source.Resume();
        Assert.True(_source.IsPlaying);
        _test.Seconds(.1);
        Assert.False(_source.IsPlaying);
        _source.Resume();
        Assert.False(_source.IsPlaying);
        Assert.Equal(.5f, Voice.Start);
    }

    [Fact]
    public void A_loop_plays_until_it_is_stopped()
    {
        _source.Loop = true;
        _source.Play();
        // Looping is fixed when the sound starts, so clearing it now does not end the sound after
        // 2 seconds.
        _source.Loop = false;
        _test.Seconds(7);
        Assert.True(_source.IsPlaying);
        _source.Stop();
        Assert.False(_source.IsPlaying);
        Assert.True(Voice.IsStopped);
    }

    [Fact]
    public void Volume_and_mute_reach_a_playing_sound_at_once()
    {
        _source.Volume = .5f;
        _source.Play();
        Assert.Equal(.5f, Voice.Volume);
        _source.Mute = true;
        Assert.Equal(0, Voice.Volume);
        // A volume set while muted is kept but not heard until the mute is lifted.
        _source.Volume = .8f;
        Assert.Equal(0, Voice.Volume);
        _source.Mute = false;
        Assert.Equal(.8f, Voice.Volume);
    }

    [Fact]
    public void Nothing_sounds_without_its_object()
    {
        _source.Play();
        _source.Object.Active = false;
        Assert.True(Voice.IsStopped);
        _source.Play();
        // Playing on an inactive object creates no voice. Stopped voices stay in the list, so the
        // final count of 2 stands for the two plays that worked.
        Assert.Single(_test.World.Sound.Voices);
        _source.Object.Active = true;
        _source.Play();
        _source.Object.Destroy();
        Assert.True(Voice.IsStopped);
        Assert.Equal(2, _test.World.Sound.Voices.Count);
    }
}
