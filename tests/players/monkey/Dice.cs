/*
 * Draws chances, picks, ranges and weighted orders from the Random that is passed in, so a seeded
 * one repeats the same play only while the number and order of draws stay the same.
 */
namespace Tests.Players.Monkey;

internal static class Dice
{
    public static bool Chance(this Random random, double probability) => random.NextDouble() < probability;

    public static T Pick<T>(this Random random, params IReadOnlyList<T> choices) => choices[random.Next(choices.Count)];

    public static float Between(this Random random, float least, float most) => least + random.NextSingle() * (most - least);

    /// <summary>In random order; the heavier ones tend to come first.</summary>
    public static IEnumerable<T> Shuffled<T>(this Random random, IEnumerable<T> choices, Func<T, double> weight) =>
        choices.OrderBy(choice => -Math.Log(1 - random.NextDouble()) / weight(choice));
}
