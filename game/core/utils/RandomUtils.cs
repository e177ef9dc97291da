using GameEngine;

namespace Hotfix.Common.Utils;

/// <summary>
/// Random numbers. Rewards come from the drop generator, which the login seeds. A server can repeat its draws, so neither the arithmetic
/// nor the number of draws may change. Everything else uses <see cref="Range"/>.
/// </summary>
public static class RandomUtils
{
    private const uint RandomUintMax = int.MaxValue;
    private static ulong _next = 100;

    /// <summary>Returns a number from min to max - 1.</summary>
    public static int Range(int min, int max) => GameLoop.Current.Services.Random.Next(min, max);

    public static int RangeContainsBoundary(int min, int max) => Range(min, max + 1);

    public static void SetRandSeed(ulong seed) => _next = seed;

    public static ulong GetRandSeed() => _next;

    /// <summary>Returns the next number of the drop generator.</summary>
    public static uint Rand()
    {
        _next = unchecked(_next * 1103515245 + 1103527590);
        return (uint)(_next >> 16) % RandomUintMax;
    }

    /// <summary>
    /// Returns a number from min to max. Single-precision rounding gives max + 1 in rare cases. Equal bounds draw nothing.
    /// </summary>
    public static int RangeDropIndex(int min, int max)
    {
        if (min == max)
            return max;
        const float unit = 1f / (1u << 31);
        float part = Rand() * unit;
        float scaled = part * (max - min + 1);
        return (int)(scaled + min);
    }

    /// <summary>
    /// Picks an index by weight, or returns -1 when no weight is above 0. The draw starts at 0, which adds 1 to the first weight.
    /// </summary>
    public static int RandomIndexInChanceList(IReadOnlyList<int> rates)
    {
        int total = rates.Sum();
        return total <= 0 ? -1 : FindRate(rates, RangeDropIndex(0, total));
    }

    /// <summary>
    /// Returns the first index at which the running sum reaches the pick. A pick above the total gives the last weighted index.
    /// </summary>
    public static int FindRate(IReadOnlyList<int> rates, int pick)
    {
        int sum = 0,
            last = -1;
        for (int i = 0; i < rates.Count; i++)
        {
            if (rates[i] == 0)
                continue;
            last = i;
            sum += rates[i];
            if (sum >= pick)
                break;
        }
        return last;
    }

    /// <summary>Writes the generator's numbers from this seed to Logs/Random.txt in the user's folder, to compare them with the server's.</summary>
    public static void TestRandom(ulong seed) => WriteSample("Random.txt", seed, () => Rand());

    /// <summary>Like <see cref="TestRandom"/> for <see cref="RangeDropIndex"/>; writes to Logs/TestBWRandom.txt.</summary>
    public static void TestRandomBetween(ulong seed, int min, int max) =>
        WriteSample("TestBWRandom.txt", seed, () => RangeDropIndex(min, max));

    private static void WriteSample(string fileName, ulong seed, Func<long> draw)
    {
        const int count = 999_999;
        SetRandSeed(seed);
        var folder = Directory.CreateDirectory(Path.Combine(GameLoop.Current.Services.UserFolder, "Logs"));
        File.WriteAllLines(Path.Combine(folder.FullName, fileName), Enumerable.Range(0, count).Select(_ => $"{draw()}"));
    }
}
