namespace ContentBuild.Sounds;

/// <summary>Plays the notes of a recipe into samples.</summary>
internal static class Player
{
    /// <summary>One variant: the notes moved by its semitones, with fresh chance.</summary>
    public static (short[] Samples, int Channels) Play(Recipe recipe, int variant)
    {
        var chance = new Random(variant);
        var mix = new Mix(recipe.Seconds, recipe.IsTune);
        foreach (var note in recipe.Notes)
            Play(note, Pitch.Ratio(recipe.Variants[variant]), chance, mix);
        var general = recipe.General;
        if (general.Has("room"))
            mix.AddRoom(general.Get("room"), general.Get("echo", .3), general.Get("echo", 0, 1));
        return (mix.Finish(general.Get("loudness", -16)), mix.Channels);
    }

    /// <summary>Plays a note once, or scatters it: so many hits, within so many seconds, up to so many semitones off.</summary>
    private static void Play(Note note, double shift, Random chance, Mix mix)
    {
        var count = note.Set.Get("scatter", 1);
        for (var i = 0; i < count; i++)
        {
            var place = i == 0 ? 0 : (i + .8 * chance.NextDouble()) / count;
            var level = note.Level * (1 - place * note.Set.Get("fade")) * (i == 0 ? 1 : .4 + .6 * chance.NextDouble());
            var pitch = shift * Pitch.Ratio(note.Set.Get("scatter", 0, 2) * (2 * chance.NextDouble() - 1));
            var hit = note with { Start = note.Start + place * note.Set.Get("scatter", 0, 1), Level = level };
            foreach (var layer in note.Voice)
                layer.Play(hit, pitch, chance, mix);
        }
    }
}
