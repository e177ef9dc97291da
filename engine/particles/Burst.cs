using System.Globalization;

namespace GameEngine;

/// <summary>A number of particles that spawn at one time.</summary>
internal readonly record struct Burst(float Time, int Count)
{
    /// <summary>Parses "8", or "0:8 .3:5" with the time in seconds before each count.</summary>
    public static Burst[] Read(string text) =>
        Array.ConvertAll(
            text.Split(' ', StringSplitOptions.RemoveEmptyEntries),
            static word =>
                word.Split(':') switch
                {
                    [var time, var count] => new Burst(
                        float.Parse(time, CultureInfo.InvariantCulture),
                        int.Parse(count, CultureInfo.InvariantCulture)
                    ),
                    _ => new Burst(0, int.Parse(word, CultureInfo.InvariantCulture)),
                }
        );
}
