/*
 * Renders one note into a buffer and adds it to the mix. Envelope, pitch and filter cutoffs are
 * worked out once per block, while the wave and the filters run for each sample. Phase, volume and
 * filter state carry over between blocks, so the sound has no seams.
 */
namespace ContentBuild.Sounds;

/// <summary>One wave of a voice, with an envelope, pitch movements and filters of its own.</summary>
internal sealed class Layer(Wave wave, string[] words)
{
    /// <summary>Samples between two updates of the envelope, pitch and filters.</summary>
    private const int Block = 16;
    private const string Known = "times hz cents level env glide vibrato fm low high band sweep follow spot";

    private readonly Settings _set = new Settings().Read(words, Known);

    public void Play(Note note, double shift, Random random, Mix mix)
    {
        double pitch = Pitch.Hertz(note.Key) * shift;
        // A fixed hz ignores the note's key, otherwise times multiplies its pitch; shift applies
        // to both.
        double hz = (_set.Has("hz") ? _set.Get("hz") * shift : pitch * _set.Get("times", 1)) * Pitch.Ratio(_set.Get("cents") / 100);
        // With follow, the cutoff moves with the note: 1000 Hz at a pitch of 880 becomes 2000. The
        // filters run in the order low, high, band, whatever the order of the words.
        var filters = new[] { "low", "high", "band" }
            .Where(_set.Has)
            .Select(kind => new Filter(kind, _set.Get(kind) * (_set.Has("follow") ? pitch / 440 : shift), _set.Get(kind, .7, 1)))
            .ToArray();
        var pluck = wave == Wave.Pluck ? new PluckedString(hz, _set.Get("spot", .2), random) : null;
        var (attack, decay) = (_set.Get("env", .002), _set.Get("env", .3, 1));
        var (sustain, release) = (_set.Get("env", 0, 2), _set.Get("env", .1, 3)); // without a sustain the sound decays regardless of the note's length
        // Rounded down to whole blocks, 1000 samples to 992, so the inner loop can't run past the
        // end.
        double[] sound = new double[(int)((sustain > 0 ? note.Length + release : attack + decay) * Pitch.Rate) / Block * Block];
        var (level, ratio, phase, volume) = (note.Level * _set.Get("level", 1), _set.Get("fm"), 0.0, 0.0);
        for (int i = 0; i < sound.Length; i += Block)
        {
            double time = (double)i / Pitch.Rate;
            // Rises in a straight line, then falls towards sustain. An attack of 0 never reaches
            // the division, as time is not below it.
            double next = time < attack ? time / attack : sustain + (1 - sustain) * Fall(time - attack, decay);
            if (sustain > 0 && time > note.Length)
                next *= Fall(time - note.Length, release);
            // Cycles per sample. The vibrato's depth is in cents, and it fades in over the first
            // third of a second.
            double step =
                hz
                / Pitch.Rate
                * Pitch.Ratio(
                    Glide("glide", time)
                        + _set.Get("vibrato") / 100 * Math.Min(1, 3 * time) * Math.Sin(Math.Tau * _set.Get("vibrato", 5, 1) * time)
                );
            double index = _set.Get("fm", 0, 1) * Fall(time, _set.Get("fm", 99, 2));
            // Also gives new filters their first tuning, before a sample passes through them.
            foreach (var filter in filters)
                filter.Tune(Pitch.Ratio(Glide("sweep", time)));
            for (int j = 0; j < Block; j++, phase += step)
            {
                // The square is the difference of two saws half a cycle apart, which gives -1,
                // then 1, and keeps their rounded corners.
                double sample = wave switch
                {
                    Wave.Sine => Math.Sin(Math.Tau * phase + index * Math.Sin(Math.Tau * ratio * phase)),
                    Wave.Triangle => 4 * Math.Abs((phase + .75) % 1 - .5) - 1,
                    Wave.Saw => Saw(phase % 1, step),
                    Wave.Square => Saw(phase % 1, step) - Saw((phase + .5) % 1, step),
                    Wave.Noise => 2 * random.NextDouble() - 1,
                    _ => pluck!.Next(),
                };
                foreach (var filter in filters)
                    sample = filter.Next(sample);
                // Moves evenly from the last block's volume to the new one, since a jump every 16
                // samples would be heard: from 0 to .5, sample 8 gets .25.
                sound[i + j] = sample * level * (volume + (next - volume) * j / Block);
            }
            volume = next;
        }
        mix.Add(sound, (int)(note.Start * Pitch.Rate), note.Set);
    }

    /// <summary>
    /// Falls to about .001, or -60 dB, after the given seconds.
    /// </summary>
    private static double Fall(double time, double seconds) => Math.Exp(-6.9 * time / seconds);

    /// <summary>The offset in semitones of a glide, which eases out to zero.</summary>
    private double Glide(string name, double time) => _set.Get(name) * Math.Pow(Math.Max(0, 1 - time / _set.Get(name, .1, 1)), 2);

    /// <summary>A sawtooth with its corner rounded to reduce aliasing.</summary>
    private static double Saw(double phase, double step)
    {
        // Is 0 except within one step of the jump. There it bends both sides to meet at 0: phase 0
        // gives a corner of -1, and -1 + 1 = 0.
        double corner =
            phase < step ? phase / step - 1
            : phase > 1 - step ? (phase - 1) / step + 1
            : 0;
        return 2 * phase - 1 + (phase < .5 ? corner * corner : -corner * corner);
    }
}
