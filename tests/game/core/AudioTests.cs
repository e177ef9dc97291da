/*
 * Plays sounds and music through the audio manager, the table helpers and single AudioGroups, and
 * reads the outcome from the headless voices of the test world. Loading takes frames, so the tests
 * step the loop between a request and the check of its voice. Voices stay in the list after they
 * stop, in the order they started, which lets a test compare old and new ones by position. Each
 * test gets its own game, because xUnit builds a new instance of the class per case.
 */
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Engine.Manager;
using Ostrel.Core.Loggers;
using Tests.Framework;
using XlsxConvert.Auto.AudioConf;

namespace Tests.Game.Core;

public sealed class AudioTests : IDisposable
{
    private const string Click = "Assets/Bundles/Audio/click.ogg",
        Merge = "Assets/Bundles/Audio/merge.ogg",
        Tune = "Assets/Bundles/Audio/tune.ogg";

    /// <summary>
    /// Row 6 has no path, to serve as a faulty row. The two merge files differ in length, .5 and .7
    /// seconds, so a voice's sample length tells which variant was played.
    /// </summary>
    private readonly TestGame _game = new(
        new TestContent()
            .Table<AudioConf_Sound_Record>(
                new()
                {
                    Id = 5,
                    Path = "click.ogg",
                    Volume = 50,
                    StartTime = 100,
                },
                new() { Id = 6 }
            )
            .Table<AudioConf_Music_Record>(
                new AudioConf_Music_Record
                {
                    Id = 1,
                    Path = "tune.ogg",
                    Volume = 80,
                }
            )
            .Sound(Click, .5)
            .Sound(Merge, .5, variants: 2)
            .Sound("Assets/Bundles/Audio/merge.2.ogg", .7, variants: 2)
            .Sound(Tune, 30)
    );

    private static IAudioManager Audio => HotfixApp.Instance().GetAudioManager();
    private IReadOnlyList<GameEngine.HeadlessVoice> Voices => _game.Loop.World.Sound.Voices;

    public void Dispose() => _game.Dispose();

    [Fact]
    public void Plays_the_rows_of_the_tables()
    {
        _game.Loop.Step();
        using var log = new LogRecorder(LogLevelDef.Error);
        Assert.True(AudioUtils.PlaySoundById(5) > 0);
        Assert.True(AudioUtils.PlayMusicById(1) > 0);
        // A row without a path and an id without a row both return 0 instead of a playing id, with
        // one error line between them.
        Assert.Equal(0, AudioUtils.PlaySoundById(6));
        Assert.Equal(0, AudioUtils.PlaySoundById(99));
        Assert.Single(log.Lines);
        _game.Loop.Step(3);
        // Table volumes are percentages, so 50 becomes .5 and 80 becomes .8; a start time of 100
        // milliseconds becomes .1 second. Music loops although its row does not say so.
        Assert.Equal([(.5f, .1f, false), (.8f, 0, true)], Voices.Select(voice => (voice.Volume, voice.Start, voice.Loop)));
    }

    [Fact]
    public void Music_goes_on_until_other_music_comes()
    {
        _game.Loop.Step();
        int id = Audio.PlayMusic(Tune, 1, true);
        _game.Loop.Seconds(1);
        Assert.Equal(id, Audio.PlayMusic(Tune, 1, true));
        Assert.NotEqual(id, Audio.PlayMusic(Click, 1, true));
        _game.Loop.Step(3);
        Assert.Equal([true, false], Voices.Select(voice => voice.IsStopped));
        // The id belongs to the tune that was already replaced, so stopping it must leave the
        // current music alone.
        Audio.StopMusic(id);
        Assert.False(Voices[1].IsStopped);
        Audio.StopCurrentMusic();
        Assert.True(Voices[1].IsStopped);

        // Music that failed to load is tried again at the next request.
        _game.Loop.ExpectErrors();
        id = Audio.PlayMusic("missing", 1, true);
        _game.Loop.Step(3);
        Assert.NotEqual(id, Audio.PlayMusic("missing", 1, true));
    }

    [Fact]
    public void A_sound_stopped_before_it_is_loaded_never_starts()
    {
        _game.Loop.Step();
        Audio.StopSound(Audio.PlaySound(Click, 1, false, 0));
        _game.Loop.Step(5);
        Assert.Empty(Voices);
    }

    [Fact]
    public void Mute_holds_for_what_plays_and_what_comes()
    {
        _game.Loop.Step();
        Audio.PlaySound(Click, 1, true, 0);
        _game.Loop.Step(3);
        Audio.MuteSound();
        Audio.PlaySound(Click, 1, true, 0);
        // No step is needed before this check: the clip was loaded for the first sound, so the
        // second has its voice at once and starts muted.
        Assert.Equal([0, 0], Voices.Select(voice => voice.Volume));
        Audio.UnMuteSound();
        Assert.Equal([1, 1], Voices.Select(voice => voice.Volume));
        Assert.False(Audio.IsMusicMuted());
    }

    [Fact]
    public void Quick_repeats_climb_through_the_variants()
    {
        _game.Loop.Step();
        foreach (double pause in new[] { .5, .5, 3, 0 })
        {
            Audio.PlaySound(Merge, 1, false, 0);
            _game.Loop.Seconds(pause);
        }
        _game.Loop.Step(3);
        // The first three plays are half a second apart and go first, second, first variant. The 3
        // second pause then starts the climb over; without that the fourth play would be the .7
        // second variant.
        Assert.Equal([.5, .7, .5, .5], Voices.Select(voice => Math.Round(voice.Samples.Seconds, 1)));
    }

    [Theory]
    [InlineData(false, false, true)]
    [InlineData(false, true, false)]
    [InlineData(true, false, false)]
    public void A_stopped_view_is_used_again_unless_it_is_destroyed(bool groupDestroys, bool stopDestroys, bool isReused)
    {
        var group = _game.Open<AudioGroup>(new AudioGroupContext("Test", groupDestroys));
        int first = group.Play(Click, 1, loop: true);
        _game.Loop.Step(3);
        var player = group.GetAudioPlayer(first);
        group.Stop(first, stopDestroys);
        int second = group.Play(Click, 1, loop: false);
        _game.Loop.Step(3);
        Assert.Equal(isReused, ReferenceEquals(player, group.GetAudioPlayer(second)));
        // One child remains in each case: the old view is either taken over by the second sound or
        // destroyed. A reused view must also drop the loop setting of its first sound.
        Assert.Equal(1, group.Transform.ChildCount);
        Assert.Equal([(true, true), (false, false)], Voices.Select(voice => (voice.Loop, voice.IsStopped)));
    }

    [Fact]
    public void A_groups_volume_scales_what_plays_and_a_paused_sound_does_not_end()
    {
        var group = _game.Open<AudioGroup>(new AudioGroupContext("Test", DestroyAudioOnFinished: false));
        int id = group.Play(Click, .5f, loop: false);
        _game.Loop.Seconds(.1f);
        group.SetVolume(.5f);
        group.SetVolume(.2f);
        // The group volume multiplies the sound's own: .5 × .2 = .1. Had the second call scaled
        // the already scaled value, the result would be .05.
        Assert.Equal(.1f, group.GetAudioPlayer(id)!.Volume, 3);

        group.Pause(id);
        // The click lasts .5 second and has played about .1, so a full second would end it if the
        // pause did not hold its position.
        _game.Loop.Seconds(1);
        Assert.True(group.IsActive(id));
        group.UnPause(id);
        _game.Loop.Seconds(1);
        Assert.False(group.IsActive(id));
    }
}
