using GameEngine;

namespace Hotfix.Common.Utils;

/// <summary>
/// Chance. What the player gains comes from a generator of the game's own, which the login sets: the server draws the same numbers in the same
/// order, so neither the arithmetic nor the number of draws may ever change. All else uses <see cref="Range"/>.
/// </summary>
public static class RandomUtils
{
    private const uint RandomUintMax = int.MaxValue;
    private static ulong _next = 100;

    /// <summary>From min to max - 1.</summary>
    public static int Range(int min, int max) => GameLoop.Current.Services.Random.Next(min, max);

    public static int RangeContainsBoundary(int min, int max) => Range(min, max + 1);

    public static void SetRandSeed(ulong seed) => _next = seed;

    public static ulong GetRandSeed() => _next;

    /// <summary>The next number of the game's generator.</summary>
    public static uint Rand()
    {
        _next = unchecked(_next * 1103515245 + 1103527590);
        return (uint)(_next >> 16) % RandomUintMax;
    }

    /// <summary>From min to max; in single precision, which in rare cases gives max + 1. Draws nothing when both are equal.</summary>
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
    /// The place of a rate, chosen by its weight; -1 when there is none above 0. The draw starts at 0, which favours the first by one.
    /// </summary>
    public static int RandomIndexInChanceList(IReadOnlyList<int> rates)
    {
        int total = rates.Sum();
        return total <= 0 ? -1 : FindRate(rates, RangeDropIndex(0, total));
    }

    /// <summary>The first rate with which the sum reaches the pick. One beyond the sum takes the last.</summary>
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

    /// <summary>The same for <see cref="RangeDropIndex"/>, to Logs/TestBWRandom.txt.</summary>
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
