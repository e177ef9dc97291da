/*
 * Compresses generated text with several input sizes and worker counts, and prints the time and
 * the peak of managed memory for each. Print discards a first small run, then calls Run once per
 * table row. Run writes the input file, starts the engine and samples memory until the request is
 * done.
 */
using System.Diagnostics;
using Ostrel.Core.Compress.BlockBasedCompression;

namespace Tests.Benchmarks;

/// <summary>Block compression from file to file, with LZMA and blocks of 64 KiB: what workers gain, and what a larger input costs.</summary>
public static class BlockCompression
{
    private const int MiB = 1 << 20;

    public static void Print()
    {
        Run(megabytes: 4, workers: 4); // Warms up the compiler.
        Console.WriteLine("input (MiB)  workers  seconds  most memory in use (MiB)");
        // The first three rows differ only in workers; the last has eight times the input of the
        // third.
        foreach (var (megabytes, workers) in new[] { (16, 1), (16, 2), (16, 4), (128, 4) })
        {
            var (seconds, memory) = Run(megabytes, workers);
            Console.WriteLine(FormattableString.Invariant($"{megabytes, 11}{workers, 9}{seconds, 9:0.00}{memory / (double)MiB, 26:0.0}"));
        }
    }

    private static (double Seconds, long Memory) Run(int megabytes, int workers)
    {
        using var input = TemporaryFile();
        using var output = TemporaryFile();
        // The fixed seed gives equal sizes the same input, so rows can be compared.
        var random = new Random(1);
        for (int i = 0; i < megabytes; i++)
            input.Write(random.GetItems("aaaabbc "u8, MiB));
        input.Position = 0;

        var engine = new MultiThreadBlockBasedCompression();
        engine.Create();
        engine.SetThreadCount(workers);
        var watch = Stopwatch.StartNew();
        var request = engine.CompressAsync(input, output, new() { BlockSize = 64 << 10 });
        long memory = 0;
        // SpinUntil gives up after 200 ms, so memory is sampled about five times a second. A run
        // that ends sooner reports 0.
        while (!SpinWait.SpinUntil(() => request.IsDone, 200))
        {
            if (request.Error != null)
                throw request.Error;
            // Collecting first leaves only live objects in the figure. The measured time includes
            // these collections.
            GC.Collect();
            memory = Math.Max(memory, GC.GetGCMemoryInfo(GCKind.FullBlocking).PromotedBytes);
        }
        engine.Destroy();
        return (watch.Elapsed.TotalSeconds, memory);
    }

    private static FileStream TemporaryFile() => File.Create(Path.GetTempFileName(), 4096, FileOptions.DeleteOnClose);
}
