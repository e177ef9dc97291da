namespace ContentBuild.Sounds;

/// <summary>Renders the sound recipes and encodes them.</summary>
internal sealed class SoundBuild(ContentFolder content, Diagnostics diagnostics, BuildCache soundFiles)
{
    /// <summary>Part of the cache key; raise it when the synthesiser changes its output.</summary>
    private const int Version = 1;
    private const string Instruments = "Audio/instruments.txt";

    private sealed record Variant(string Name, Recipe Recipe, int Number, string Key);

    /// <summary>By asset path: the file and the number of variants.</summary>
    public SortedDictionary<string, (string File, int Variants)> Sounds { get; } = new(StringComparer.Ordinal);

    public void Run()
    {
        var variants = content.Named(".sound").SelectMany(Read).ToList();
        // The longest first, so that no core ends up with a whole tune when the others are done.
        variants
            .OrderByDescending(variant => variant.Recipe.Notes.Count)
            .AsParallel()
            .ForAll(variant => soundFiles.Get(variant.Key, stream => Render(variant, stream)));
        foreach (var variant in variants)
        {
            string ending = variant.Number == 0 ? ".ogg" : $".{variant.Number + 1}.ogg";
            Sounds.Add(ContentFolder.AssetPath(variant.Name, ending), (soundFiles.NameOf(variant.Key), variant.Recipe.Variants.Length));
        }
    }

    private static void Render(Variant variant, Stream stream)
    {
        var (samples, channels) = Synthesizer.Play(variant.Recipe, variant.Number);
        stream.Write(QoaEncoder.Encode(samples, channels, Pitch.Rate));
    }

    private IEnumerable<Variant> Read(string name)
    {
        try
        {
            var recipe = new Recipe().Read(Instruments, content.Text(Instruments)).Read(name, content.Text(name));
            string key = BuildCache.Key(Version, content.Text(Instruments), content.Text(name));
            return recipe.Variants.Select((_, i) => new Variant(name, recipe, i, $"{key}-{i + 1}"));
        }
        catch (ContentException error)
        {
            error.Report(diagnostics);
            return [];
        }
    }
}
