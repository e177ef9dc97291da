#:property InvariantGlobalization=true
// Measures sounds and marks with "!" what misses a goal of docs/sounds.md.
//   dotnet run --project pipeline sounds artifacts/content wav
//   dotnet run tools/sounds/measure.cs -- wav
string[] files = args.SelectMany(path =>
        Directory.Exists(path) ? Directory.GetFiles(path, "*.wav", SearchOption.AllDirectories).Order() : (IEnumerable<string>)[path]
    )
    .ToArray();
int misses = 0;
Console.WriteLine("file               seconds  peak dB     LUFS  > 8 kHz  start ms  loop step");
foreach (string row in files.AsParallel().AsOrdered().Select(Measure))
    Console.WriteLine(row);
Console.WriteLine($"{files.Length} files, {misses} goals missed");
return files.Length == 0 || misses > 0 ? 1 : 0;

// A file with two channels is a tune, one with a single channel an effect.
string Measure(string file)
{
    var (rate, sides) = ReadWave(file);
    bool tune = sides.Length == 2;
    double seconds = (double)sides[0].Length / rate;
    double peak = 20 * Math.Log10(sides.Max(side => side.Max(Math.Abs)));
    double loudness = Loudness(sides, rate);
    return Path.GetFileNameWithoutExtension(file).PadRight(17)
        + Cell(seconds, "0.00", tune ? seconds is >= 60 and <= 100 : seconds is >= .06 and <= 1.5)
        + Cell(peak, "0.0", peak < -1)
        + Cell(loudness, "0.0", tune ? loudness is > -23.5 and < -22.5 : loudness is > -18.5 and < -13.5)
        + Cell(ShareAbove8k(sides, rate), "0.0%", ShareAbove8k(sides, rate) < .02)
        + (
            tune
                ? "".PadLeft(11) + Cell(LoopStep(sides), "0.00", LoopStep(sides) <= 1)
                : Cell(StartDelay(sides[0], rate), "0.0", StartDelay(sides[0], rate) <= 5)
        );
}

string Cell(double value, string format, bool good)
{
    if (!good)
        Interlocked.Increment(ref misses);
    return ((good ? "" : "!") + value.ToString(format)).PadLeft(9);
}

// Reads 16-bit files with a header of 44 bytes, as the content build writes them.
static (int Rate, double[][] Sides) ReadWave(string file)
{
    byte[] bytes = File.ReadAllBytes(file);
    int count = BitConverter.ToInt16(bytes, 22);
    double[][] sides = Enumerable.Range(0, count).Select(_ => new double[(bytes.Length - 44) / 2 / count]).ToArray();
    for (int i = 0; i < sides[0].Length * count; i++)
        sides[i % count][i / count] = BitConverter.ToInt16(bytes, 44 + 2 * i) / 32768.0;
    return (BitConverter.ToInt32(bytes, 24), sides);
}

// Integrated loudness after ITU-R BS.1770. A sound shorter than its blocks of 400 ms counts as one block.
static double Loudness(double[][] sides, int rate)
{
    int block = Math.Min(sides[0].Length, rate * 2 / 5);
    double[] energy = new double[sides[0].Length + 1]; // from the start up to each sample
    foreach (double[] side in sides)
    {
        var (ear, sum) = (HighPass(Shelf(side, rate), rate, 38.13547, .500327), 0.0);
        for (int i = 0; i < ear.Length; i++)
            energy[i + 1] += sum += ear[i] * ear[i];
    }
    var blocks = new List<double>();
    for (int i = 0; i + block < energy.Length; i += block / 4)
        blocks.Add((energy[i + block] - energy[i]) / block);
    double[] heard = blocks.Where(value => value > 1.17e-7).DefaultIfEmpty(1e-12).ToArray(); // above -70 LUFS
    double gate = heard.Average() / 10;
    return 10 * Math.Log10(heard.Where(value => value > gate).Average()) - .691;
}

static double[] Shelf(double[] input, int rate)
{
    var (k, high, middle) = (Math.Tan(Math.PI * 1681.974 / rate), 1.58489, 1.25872);
    double q = k / .707175;
    return Biquad(
        input,
        1 + q + k * k,
        high + middle * q + k * k,
        2 * (k * k - high),
        high - middle * q + k * k,
        2 * (k * k - 1),
        1 - q + k * k
    );
}

static double[] HighPass(double[] input, int rate, double hz, double sharpness)
{
    double k = Math.Tan(Math.PI * hz / rate);
    double q = k / sharpness;
    return Biquad(input, 1 + q + k * k, 1, -2, 1, 2 * (k * k - 1), 1 - q + k * k);
}

static double[] Biquad(double[] input, double a0, double b0, double b1, double b2, double a1, double a2)
{
    double[] output = new double[input.Length];
    var (x1, x2, y1, y2) = (0.0, 0.0, 0.0, 0.0);
    for (int i = 0; i < input.Length; i++)
    {
        output[i] = (b0 * input[i] + b1 * x1 + b2 * x2 - a1 * y1 - a2 * y2) / a0;
        (x1, x2, y1, y2) = (input[i], x1, output[i], y1);
    }
    return output;
}

// The share of the energy that four filters in a row let through.
static double ShareAbove8k(double[][] sides, int rate) =>
    new[] { .51, .601, .9, 2.563 }
        .Aggregate(sides[0], (sound, sharpness) => HighPass(sound, rate, 8000, sharpness))
        .Sum(value => value * value) / sides[0].Sum(value => value * value);

// Milliseconds until a tenth of the peak is reached.
static double StartDelay(double[] side, int rate) =>
    1000.0 * Array.FindIndex(side, value => Math.Abs(value) > side.Max(Math.Abs) / 10) / rate;

// The step from the last sample to the first, in terms of the largest step within 10 ms on either side. Up to 1 it is no click.
static double LoopStep(double[][] sides) =>
    sides.Max(side =>
    {
        double[] seam = [.. side[^441..], .. side[..441]];
        double[] steps = seam.Zip(seam.Skip(1), (a, b) => Math.Abs(b - a)).ToArray();
        return steps[440] / steps.Where((_, i) => i != 440).Max();
    });
