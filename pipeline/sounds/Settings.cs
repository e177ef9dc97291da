using System.Globalization;

namespace ContentBuild.Sounds;

/// <summary>
/// Parses options such as "level .5 low 900 2": known names, each followed by its numbers. A note name stands for its key number.
/// </summary>
internal sealed class Settings
{
    private readonly Dictionary<string, List<double>> _values = [];

    public Settings Read(IEnumerable<string> words, string known)
    {
        List<double>? numbers = null;
        foreach (string word in words)
        {
            if (known.Split(' ').Contains(word))
                _values[word] = numbers = [];
            else if (numbers == null)
                throw new FormatException($"\"{word}\" is none of: {known}");
            else
                numbers.Add(Pitch.Key(word) is >= 0 and var key ? key : Number(word));
        }
        return this;
    }

    public static double Number(string word) =>
        double.TryParse(word, CultureInfo.InvariantCulture, out double number)
            ? number
            : throw new FormatException($"\"{word}\" is no number");

    public bool Has(string name) => _values.ContainsKey(name);

    public double Get(string name, double otherwise = 0, int index = 0) => All(name).Skip(index).FirstOrDefault(otherwise);

    public IEnumerable<double> All(string name) => _values.GetValueOrDefault(name, []);
}
