using System.Text.RegularExpressions;

namespace ContentBuild.Sounds;

/// <summary>Notes as key numbers: 69 is "A4", with 12 keys to an octave.</summary>
internal static partial class Pitch
{
    public const int Rate = 44100;

    private static readonly Dictionary<string, int[]> _chords = new()
    {
        [""] = [0, 4, 7],
        ["6"] = [0, 4, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["add9"] = [0, 2, 4, 7],
        ["m"] = [0, 3, 7],
        ["m6"] = [0, 3, 7, 9],
        ["m7"] = [0, 3, 7, 10],
        ["sus4"] = [0, 5, 7],
        ["7sus4"] = [0, 5, 7, 10],
    };

    [GeneratedRegex("^([A-G])(#?)(b?)([0-9]?)$")]
    private static partial Regex Note { get; }

    [GeneratedRegex("^([A-G][#b]?)([^/]*)/?(.*)$")]
    private static partial Regex Chord { get; }

    public static double Ratio(double semitones) => Math.Pow(2, semitones / 12);

    public static double Hertz(int key) => 440 * Ratio(key - 69);

    /// <summary>69 for "A4", 9 for "A", and -1 for what is no note.</summary>
    public static int Key(string word)
    {
        var match = Note.Match(word);
        if (!match.Success)
            return -1;
        int key = "C D EF G A B".IndexOf(word[0]) + match.Groups[2].Length - match.Groups[3].Length;
        return match.Groups[4].Length == 0 ? key : key + 12 * (word[^1] - '0' + 1);
    }

    /// <summary>
    /// A tone of a chord such as "F#m7" or "G/A": 1 is its lowest tone at or above the key "from", b the bass note below that key.
    /// </summary>
    public static int Tone(string chord, char number, int from)
    {
        var match = Chord.Match(chord);
        if (!match.Success || !_chords.TryGetValue(match.Groups[2].Value, out int[]? steps))
            throw new FormatException($"unknown chord \"{chord}\"; after its root may stand: {string.Join(' ', _chords.Keys)}");
        int root = Key(match.Groups[1].Value);
        if (number == 'b')
            return Above(match.Groups[3].Length > 0 ? Key(match.Groups[3].Value) : root) - 12;
        int[] tones = steps.Select(step => Above(root + step)).Order().ToArray();
        return tones[(number - '1') % tones.Length] + 12 * ((number - '1') / tones.Length);

        int Above(int key) => from + ((key - from) % 12 + 12) % 12;
    }
}
