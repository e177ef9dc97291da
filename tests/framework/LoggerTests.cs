using System.Runtime.CompilerServices;
using GameEngine;
using Ostrel.Core.Loggers;

namespace Tests.Framework;

public sealed class LoggerTests : IDisposable
{
    private static readonly LogTag _tag = new("Shop");
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    public void Dispose()
    {
        EngineLogSink.Close();
        Logger.LogLevel = LogLevelDef.Error;
        Logger.LogFormatMask = Logger.DefaultLogFormatMask;
        Logger.LogTagFormatter = Logger.DefaultTagFormatter;
        Directory.Delete(_folder, true);
    }

    private static Logger.LogContext Last => Logger.Logs(31).Last();

    [Theory]
    [InlineData(0, "{0}", " text")]
    [InlineData(1, "#{0}#", "#Shop#  text")]
    [InlineData(1, "{0", "  text")]
    [InlineData(1, "{1}", "  text")]
    [InlineData(1, "", " text")]
    [InlineData(4, "{0}", "[LoggerTests] text")]
    [InlineData(8, "{0}", "[A_line_has_the_segments_of_the_mask] text")]
    [InlineData(13, "#{0}#", "#Shop# [LoggerTests::A_line_has_the_segments_of_the_mask] text")]
    public void A_line_has_the_segments_of_the_mask(int mask, string formatter, string line)
    {
        Logger.LogFormatMask = mask;
        Logger.LogTagFormatter = formatter;
        Logger.Error(_tag, "text");
        Assert.Equal(line, Last.Content);
    }

    [Fact]
    public async Task Names_the_method_that_people_wrote()
    {
        Logger.LogFormatMask = 12;
        await Task.Yield();
        Logger.Error("after an await");
        Assert.Equal("[LoggerTests::Names_the_method_that_people_wrote] after an await", Last.Content);
        Assert.StartsWith("Tests.Framework.LoggerTests:Names_the_method_that_people_wrote() (at ", Last.StackTrace);

        Logger.LogLevel = LogLevelDef.Debug;
        Logger.Debug(_tag, $"{1} of many");
        Assert.Equal("[LoggerTests::Names_the_method_that_people_wrote] 1 of many", Last.Content);
        Assert.Matches(@"^LoggerTests:Names_the_method_that_people_wrote \(at .*LoggerTests.cs:\d+\)\n$", Last.StackTrace);

        void Help() => Logger.Error(1, _tag, "for a caller");
        void Ask() => Help();
        Ask();
        Assert.Equal("[LoggerTests::Names_the_method_that_people_wrote] for a caller", Last.Content);
    }

    [Fact]
    public void Texts_are_formats_only_when_values_follow()
    {
        Logger.LogFormatMask = 0;
        Logger.Error("{0} and {1:0.0}", "a", 1.5);
        Assert.Equal(" a and 1.5", Last.Content);
        Logger.Error("{0} {");
        Assert.Equal(" {0} {", Last.Content);
    }

    [Fact]
    public void What_nobody_reads_is_never_put_together()
    {
        Logger.LogLevel = LogLevelDef.Error;
        int asked = 0;
        string Ask() => $"{asked++}";
        void LogMuch()
        {
            for (int i = 0; i < 100; i++)
            {
                Logger.Debug(_tag, $"{Ask()} of {i}");
                Logger.Info(_tag, "text {0}", "value");
            }
        }
        LogMuch();
        long before = GC.GetAllocatedBytesForCurrentThread();
        LogMuch();
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        Assert.Equal(0, asked);

        Logger.LogLevel = LogLevelDef.Debug;
        Logger.LogFormatMask = 0;
        Logger.Debug(_tag, $"{Ask()} of {5:00}");
        Assert.Equal(" 0 of 05", Last.Content);
    }

    [Fact]
    public void The_last_thousand_entries_stay_in_memory()
    {
        Logger.LogFormatMask = 0;
        Logger.LogLevel = LogLevelDef.Debug;
        for (int i = 0; i <= 1000; i++)
            (i % 2 == 0 ? (Action<string>)(text => Logger.Info(text)) : text => Logger.Fatal(_tag, text))(i.ToString());
        var all = Logger.Logs(31);
        Assert.Equal((1000, " 1", " 1000"), (all.Count, all.First().Content, all.Last().Content));
        Assert.Equal(500, Logger.Logs((int)LogLevelDef.Fatal).Count);
    }

    [Fact]
    public void A_run_writes_one_file_with_the_time_before_each_line()
    {
        string path = Path.Combine(_folder, "logs", "run.log");
        EngineLogSink.Open(LogLevelDef.Info, path, "#{0}#", 13);
        EngineLogSink.Open(LogLevelDef.Debug, Path.Combine(_folder, "other.log"), "{0}", 0);
        Logger.Debug(_tag, "too quiet");
        Logger.Info(_tag, "first");
        GameEngine.EngineLog.Error("the engine's own");
        EngineLogSink.Close();

        Assert.Collection(
            File.ReadAllLines(path),
            line => Assert.Matches(@"^\[\d{4}-\d\d-\d\d \d\d:\d\d:\d\d\.\d{3}\] #Shop# \[LoggerTests::A_run.*\] first$", line),
            line => Assert.EndsWith(" the engine's own", line)
        );
        Assert.False(File.Exists(Path.Combine(_folder, "other.log")));
    }

    [Fact]
    public void A_file_that_cannot_be_written_stops_nobody()
    {
        Logger.LogFilePath = _folder;
        Logger.Error("lost");
        Logger.Close();
    }

    [Fact]
    public void A_small_method_is_named_also_where_the_compiler_would_merge_it()
    {
        EngineLogSink.Open(LogLevelDef.Info, "", "#{0}#", 12);
        CallOptimized(ofEngine: false);
        Assert.Equal("[LoggerTests::Warn] low", Last.Content);
        CallOptimized(ofEngine: true);
        Assert.Equal("[LoggerTests::WarnThroughEngine] low", Last.Content);
    }

    [Theory]
    [InlineData(false, "System.A.B () (at x.cs:1)\nSystem.C.D () (at y.cs:2)\nShop.Buy() (at game/Shop.cs:line 7)\n[note]\n")]
    [InlineData(true, "System.C.D ()\nShop.Buy() (at game/Shop.cs:line 7)\n")]
    public void A_raw_stack_is_tidied(bool strip, string tidy)
    {
        const string raw = """
            at (wrapper managed-to-native) Native.Call ()
            in (unmanaged) 0x12

              at System.A.B () [0x0001f] in x.cs:1
              at System.C.D () [0x00000] in y.cs:2
               at Shop.Buy() in C:\isle\game\Shop.cs:line 7
            [note]
            """;
        StackTraceUtility.SetProjectFolder(@"C:\isle\");
        string result = StackTraceUtility.PostprocessStacktrace(raw, strip);
        StackTraceUtility.SetProjectFolder("");
        Assert.Equal(tidy, result);
    }

    [MethodImpl(MethodImplOptions.AggressiveOptimization)]
    private static void CallOptimized(bool ofEngine)
    {
        if (ofEngine)
            WarnThroughEngine();
        else
            Warn();
    }

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static void Warn() => Logger.Warning(_tag, "low");

    [MethodImpl(MethodImplOptions.AggressiveInlining)]
    private static void WarnThroughEngine() => EngineLog.Warning("low");
}
