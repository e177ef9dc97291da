using System.Text;

namespace Tests.Framework.Storage;

public static class Samples
{
    public static byte[] Hex(string text) => Convert.FromHexString(string.Concat(text.Where(char.IsAsciiHexDigit)));

    public static MemoryStream Text(string text) => new(Encoding.UTF8.GetBytes(text));

    /// <summary>Bytes that every codec can shorten.</summary>
    public static byte[] Compressible(int length, int seed = 1) => new Random(seed).GetItems("aaaabbc "u8, length);

    public static byte[] Noise(int length)
    {
        byte[] bytes = new byte[length];
        new Random(2).NextBytes(bytes);
        return bytes;
    }

    /// <summary>The bytes cut off at every length, and with every single bit flipped.</summary>
    public static IEnumerable<byte[]> Damaged(byte[] whole)
    {
        for (int length = 0; length < whole.Length; length++)
            yield return whole[..length];
        for (int bit = 0; bit < whole.Length * 8; bit++)
        {
            byte[] flipped = [.. whole];
            flipped[bit / 8] ^= (byte)(1 << bit % 8);
            yield return flipped;
        }
    }

    /// <summary>Returns the exception of an action, and asserts that the action allocated nothing huge.</summary>
    public static Exception? FailureOf(Action action)
    {
        long before = GC.GetAllocatedBytesForCurrentThread();
        var error = Record.Exception(action);
        Assert.InRange(GC.GetAllocatedBytesForCurrentThread() - before, 0, 24 << 20);
        return error;
    }

    public static void Await(Func<bool> condition) => Assert.True(SpinWait.SpinUntil(condition, 30_000), "It never happened.");

    /// <summary>Steps the loop while other threads work.</summary>
    public static void StepUntil(this TestLoop loop, Func<bool> condition) =>
        Await(() =>
        {
            loop.Step();
            return condition();
        });

    /// <summary>Gives at most three bytes a read, as a network stream may.</summary>
    public sealed class Trickle(byte[] bytes) : MemoryStream(bytes)
    {
        public override int Read(byte[] buffer, int offset, int count) => base.Read(buffer, offset, Math.Min(count, 3));
    }
}
