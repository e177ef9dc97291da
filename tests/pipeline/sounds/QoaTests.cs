using ContentBuild.Sounds;
using GameEngine;

namespace Tests.Pipeline.Sounds;

public class QoaTests
{
    /// <summary>Covers lengths that are not multiples of a slice or frame, and full amplitude.</summary>
    [Theory]
    [InlineData(1, 7, .5)]
    [InlineData(1, 5120, .5)]
    [InlineData(2, 20_011, .5)]
    [InlineData(2, 20_011, 1)]
    public void What_is_unpacked_sounds_like_what_was_packed(int channels, int length, double loudness)
    {
        short[] samples = new short[length * channels];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)(short.MaxValue * loudness * Math.Sin(i / channels * (.05 + .02 * (i % channels))));

        var sound = new QoaSound(QoaEncoder.Encode(samples, channels, 44100));

        Assert.Equal((channels, length, 44100), (sound.Channels, sound.Length, sound.Rate));
        short[] decoded = sound.Decode();
        double error = Math.Sqrt(samples.Zip(decoded, (a, b) => Math.Pow(a - b, 2)).Average());
        Assert.InRange(error, 0, 150);

        short[] last = new short[QoaSound.FrameLength * channels];
        int count = sound.Decode(sound.Frames - 1, last) * channels;
        Assert.Equal(decoded[^count..], last[..count]);
    }

    [Fact]
    public void Damaged_sounds_are_refused()
    {
        byte[] packed = QoaEncoder.Encode(new short[1000], 1, 44100);
        Assert.Throws<InvalidDataException>(() => new QoaSound(packed[..^1]));
        Assert.Throws<InvalidDataException>(() => new QoaSound(packed[1..]));
    }
}
