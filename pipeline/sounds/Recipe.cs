namespace ContentBuild.Sounds;

/// <summary>Reads a recipe into notes; each line builds on those above it. docs/sounds.md explains the words.</summary>
internal sealed class Recipe
{
    private readonly Dictionary<string, List<Layer>> _voices = [];
    private readonly List<Note> _notes = [];
    private readonly Score _score;
    private List<Layer>? _voice;

    public Settings General { get; } = new();
    public IReadOnlyList<Note> Notes => _notes;
    public bool IsTune => _score.Seconds > 0;
    public double Seconds => IsTune ? _score.Seconds : General.Get("length", 1);

    /// <summary>The semitones by which each variant is transposed.</summary>
    public double[] Variants => [.. General.All("variants").DefaultIfEmpty(0)];

    public Recipe() => _score = new(General, _notes);

    /// <exception cref="ContentException">A line cannot be parsed.</exception>
    public Recipe Read(string file, string text)
    {
        string[] lines = text.Split('\n');
        for (int i = 0; i < lines.Length; i++)
        {
            int first = i;
            string line = lines[i];
            while (i + 1 < lines.Length && lines[i + 1].TrimStart().StartsWith('|'))
                line += ' ' + lines[++i];
            string[] words = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (words.Length == 0 || words[0] == "#")
                continue;
            try
            {
                ReadLine(words[0], words[1..]);
            }
            catch (FormatException error)
            {
                throw new ContentException(file, first + 1, error.Message);
            }
        }
        return this;
    }

    private void ReadLine(string kind, string[] words)
    {
        if (kind is "at" or "voice" or "chords" or "phrase" or "part" && words.Length < (kind == "voice" ? 1 : 2))
            throw new FormatException($"\"{kind}\" needs more words");
        if (Enum.TryParse<Wave>(kind, ignoreCase: true, out var wave))
            (_voice ?? throw new FormatException("a wave belongs below the voice that it sounds in")).Add(new(wave, words));
        else if (kind == "voice")
            _voices[words[0]] = _voice = [];
        else if (kind == "at")
            AddSound(words);
        else if (kind == "part")
            _score.AddPart(Voice(words[0]), words[1..]);
        else if (!_score.Read(kind, words))
            General.Read([kind, .. words], "loudness length variants room echo tempo lilt loose");
    }

    private void AddSound(string[] words)
    {
        var set = new Settings().Read(["note", .. words[2..]], "note level length scatter fade wet");
        foreach (double key in set.All("note").DefaultIfEmpty(69))
            _notes.Add(new(Settings.Number(words[0]), set.Get("length", .1), (int)key, set.Get("level", 1), Voice(words[1]), set));
    }

    private List<Layer> Voice(string name) =>
        _voices.TryGetValue(name, out var voice)
            ? voice
            : throw new FormatException($"there is no voice \"{name}\"; there are: {string.Join(' ', _voices.Keys)}");
}
