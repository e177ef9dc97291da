namespace ContentBuild.Sounds;

/// <summary>Synthesises the notes of a recipe.</summary>
internal static class Synthesizer
{
    /// <summary>Renders one variant: the notes transposed by its semitones, with a random seed of its own.</summary>
    public static (short[] Samples, int Channels) Play(Recipe recipe, int variant)
    {
        var random = new Random(variant);
        var mix = new Mix(recipe.Seconds, recipe.IsTune);
        foreach (var note in recipe.Notes)
            Play(note, Pitch.Ratio(recipe.Variants[variant]), random, mix);
        var general = recipe.General;
        if (general.Has("room"))
            mix.AddReverb(general.Get("room"), general.Get("echo", .3), general.Get("echo", 0, 1));
        return (mix.Finish(general.Get("loudness", -16)), mix.Channels);
    }

    /// <summary>
    /// Plays a note once, or several times for "scatter", whose numbers are the count, the seconds and the pitch range in semitones.
    /// </summary>
    private static void Play(Note note, double shift, Random random, Mix mix)
    {
        double count = note.Set.Get("scatter", 1);
        for (int i = 0; i < count; i++)
        {
            double place = i == 0 ? 0 : (i + .8 * random.NextDouble()) / count;
            double level = note.Level * (1 - place * note.Set.Get("fade")) * (i == 0 ? 1 : .4 + .6 * random.NextDouble());
            double pitch = shift * Pitch.Ratio(note.Set.Get("scatter", 0, 2) * (2 * random.NextDouble() - 1));
            var hit = note with { Start = note.Start + place * note.Set.Get("scatter", 0, 1), Level = level };
            foreach (var layer in note.Voice)
                layer.Play(hit, pitch, random, mix);
        }
    }
}
