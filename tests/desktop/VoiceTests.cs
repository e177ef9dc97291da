/*
 * Checks the sound that voices mix into a buffer: order of samples, looping, changes of sample
 * rate, glides of loudness and the softening of loud sums. Most tests ask for pieces of four
 * frames through Next and compare the left channel with numbers worked out by hand.
 */
using Desktop;
using GameEngine;

namespace Tests.Desktop;

public class VoiceTests
{
    /// <summary>
    /// One sample lasts a millisecond, so a start at .007 is sample 7.
    /// </summary>
    private const int Rate = 1000;

    /// <summary>The left channel rises with each sample; the right one is constant.</summary>
    private static readonly SoundSamples _stairs = new(
        [.. Enumerable.Range(0, 10).SelectMany(i => new[] { (short)(i * 100), (short)-500 })],
        2,
        Rate
    );

    [Theory]
    [InlineData(0, false, Rate, new[] { 0, 100, 200, 300 })]
    [InlineData(.007f, false, Rate, new[] { 700, 800, 900, 0 })] // silence after the end
    [InlineData(.007f, true, Rate, new[] { 700, 800, 900, 0 })]
    [InlineData(.008f, true, Rate, new[] { 800, 900, 0, 100 })]
    [InlineData(0, false, Rate * 2, new[] { 0, 50, 100, 150 })] // a device with twice the sample rate
    public void Samples_arrive_in_order(float start, bool loop, int deviceRate, int[] left)
    {
        var voice = new Voice(1, _stairs, start, 1, loop);
        Assert.Equal(left, Next(voice, deviceRate));
        // A final 0 means silence only without a loop; with one it is the first stair again.
        Assert.Equal(left[^1] == 0 && !loop, voice.HasEnded);
    }

    [Fact]
    public void A_packed_tune_sounds_the_same_when_it_is_unpacked_block_by_block()
    {
        var pack = ContentPack.Open(BuiltContent.Folder);
        var tune = new QoaSound(pack.ReadSound(pack.Sounds.First(path => path.Contains("/Music/"))));
        float[] Play(SoundSamples samples)
        {
            float[] piece = new float[SoundSamples.BlockLength * 8];
            new Voice(1, samples, samples.Seconds - .2f, 1, loop: true).AddTo(piece, 48000); // loops over the end into the first blocks
            return piece;
        }
        // One voice gets all samples decoded beforehand, the other the packed tune, and the
        // results must be identical.
        Assert.Equal(Play(new(tune.Decode(), tune.Channels, tune.Rate)), Play(new(tune)));
    }

    [Fact]
    public void Loudness_glides_and_pauses_hold_their_place()
    {
        var flat = new SoundSamples([.. Enumerable.Repeat((short)1000, 100)], 1, Rate);
        var voice = new Voice(1, flat, 0, 1, loop: false) { Volume = .2f };
        // The change from 1 to .2 is spread over the four frames of the piece, .2 for each.
        Assert.Equal([800, 600, 400, 200], Next(voice));
        voice.IsPaused = true;
        Assert.Equal([150, 100, 50, 0], Next(voice));
        // These 400 frames exceed the 100 samples of the sound, so a voice that moved on while
        // paused would have nothing left to play.
        for (int i = 0; i < 100; i++)
            Assert.Equal([0, 0, 0, 0], Next(voice));
        voice.IsPaused = false;
        Assert.Equal([50, 100, 150, 200], Next(voice));
        // One more piece is fetched before the voice counts as ended.
        voice.IsStopped = true;
        Next(voice);
        Assert.True(voice.HasEnded);
    }

    [Fact]
    public void Loud_sounds_that_coincide_are_not_cut_off()
    {
        Assert.Equal([-.8f, 0, .5f, .8f], new[] { -.8f, 0, .5f, .8f }.Select(SoundDevice.Soften));
        // The inputs rise from .8 to 1.75, well beyond full loudness.
        var loud = Enumerable.Range(0, 20).Select(i => SoundDevice.Soften(.8f + i * .05f)).ToList();
        Assert.Equal(loud.Order().Distinct(), loud); // still rises, so the wave keeps its shape
        Assert.All(loud, sample => Assert.InRange(sample, .8f, 1));
    }

    /// <summary>
    /// Fetches four stereo frames, keeps the left values at even places and scales them back to
    /// 16-bit numbers.
    /// </summary>
    private static int[] Next(Voice voice, int rate = Rate)
    {
        float[] piece = new float[8];
        voice.AddTo(piece, rate);
        return [.. piece.Where((_, i) => i % 2 == 0).Select(sample => (int)MathF.Round(sample * 32768))];
    }
}
