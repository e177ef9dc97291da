using System.Text.RegularExpressions;

namespace ContentBuild.Sounds;

/// <summary>The lines of a recipe that write a tune: chords, phrases, the form, and the parts that play them.</summary>
internal sealed partial class Score(Settings general, List<Note> notes)
{
    private sealed record Step(double Start, double Length, string Text);

    private readonly Dictionary<string, List<Step>> _chords = [],
        _phrases = [];
    private readonly List<Step> _form = [];
    private readonly Random _random = new(1);

    private double BeatSteps => general.Get("tempo", 1, 1);
    private double BarSteps => BeatSteps * general.Get("tempo", 4, 2);
    private double StepSeconds => 60 / general.Get("tempo", 60) / BeatSteps;

    public double Seconds => End(_form) * StepSeconds;

    [GeneratedRegex("^([A-G][#b]?[0-9]|[xb1-9])+[!?]?$")]
    private static partial Regex Tones { get; }

    public bool Read(string kind, string[] words)
    {
        if (kind == "chords")
            _chords[words[0]] = ReadSteps(words[1..], 0);
        else if (kind == "phrase")
            _phrases[words[0]] = ReadSteps(words[1..], 1);
        else if (kind == "form")
            foreach (string word in words)
                _form.Add(new(End(_form), End(Find(_chords, word, "chords")), word));
        else
            return false;
        return true;
    }

    private static double End(List<Step> steps) => steps.Count == 0 ? 0 : steps[^1].Start + steps[^1].Length;

    private static List<Step> Find(Dictionary<string, List<Step>> all, string name, string kind) =>
        all.TryGetValue(name, out var steps) ? steps : throw new FormatException($"there are no {kind} \"{name}\"");

    /// <summary>Splits "D4 E4:2 | .:4" into steps, and checks that every bar is full.</summary>
    private List<Step> ReadSteps(string[] words, double usual)
    {
        var (steps, end) = (new List<Step>(), 0.0);
        foreach (string bar in string.Join(' ', words).Split('|', StringSplitOptions.TrimEntries))
        {
            string[] tokens = bar.Split(' ');
            foreach (string[] token in tokens.Select(token => token.Split(':')))
            {
                double length =
                    token.Length > 1 ? Settings.Number(token[1])
                    : usual > 0 ? usual
                    : BarSteps / tokens.Length;
                if (token[0] == "_" && steps.Count > 0)
                    steps[^1] = steps[^1] with { Length = steps[^1].Length + length };
                else
                    steps.Add(new(End(steps), length, token[0]));
            }
            end += BarSteps;
            if (Math.Abs(End(steps) - end) > .01)
                throw new FormatException(FormattableString.Invariant($"the bar \"{bar}\" is {End(steps) - end:+0.##;-0.##} steps off"));
        }
        return steps;
    }

    /// <summary>"level .8 : verse . verse": settings, then a phrase for each section of the form.</summary>
    public void AddPart(List<Layer> voice, string[] words)
    {
        int colon = Array.IndexOf(words, ":");
        if (colon < 0 || words.Length - colon - 1 != _form.Count)
            throw new FormatException($"after \" : \" belongs one phrase for each of the {_form.Count} sections of the form");
        var set = new Settings().Read(words[..colon], "level pan wet from hold roll");
        foreach (var (section, name) in _form.Zip(words[(colon + 1)..]).Where(cell => cell.Second != "."))
        {
            var phrase = Find(_phrases, name, "phrases");
            for (double start = 0.0; start < section.Length; start += End(phrase))
                foreach (var step in phrase.Where(step => step.Text != "." && start + step.Start < section.Length))
                    AddNotes(voice, set, section, step with { Start = start + step.Start });
        }
    }

    private void AddNotes(List<Layer> voice, Settings set, Step section, Step step)
    {
        var tones = Tones.Match(step.Text).Groups[1].Captures;
        if (tones.Count == 0)
            throw new FormatException($"\"{step.Text}\" is no note");
        string chord = _chords[section.Text].Last(chord => chord.Start <= step.Start + .01).Text;
        double inBeat = step.Start % BeatSteps;
        double stress =
            step.Start % BarSteps == 0 ? 1
            : inBeat == 0 ? .92
            : .84;
        stress *= step.Text[^1] switch
        {
            '!' => 1.3,
            '?' => .6,
            _ => 1,
        };
        double start = (section.Start + step.Start + general.Get("lilt", 0, (int)inBeat)) * StepSeconds;
        foreach (string tone in tones.Select(tone => tone.Value))
        {
            int key =
                tone == "x" ? 69
                : tone.Length > 1 ? Pitch.Key(tone)
                : Pitch.Tone(chord, tone[0], (int)set.Get("from", 57));
            double level = set.Get("level", 1) * stress * (.92 + .16 * _random.NextDouble());
            start += general.Get("loose") * (_random.NextDouble() - .5);
            notes.Add(new(start, step.Length * StepSeconds * set.Get("hold", 1), key, level, voice, set));
            start += set.Get("roll");
        }
    }
}
