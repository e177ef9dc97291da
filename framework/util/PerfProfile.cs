using System.Collections.Concurrent;
using System.Diagnostics;
using Ostrel.Core.Loggers;

namespace Ostrel.Core.Profiles;

/// <summary>Logs how long something took between <see cref="Pin"/> and <see cref="Unpin"/>. May be used from any thread.</summary>
public static class PerfProfile
{
    private static readonly LogTag _logTag = new("PerfProfile");
    private static readonly ConcurrentDictionary<int, ProfileData> _profileDataDict = [];
    private static int _index;

    /// <summary>Returns a new id; the measurement starts with <see cref="Pin"/>.</summary>
    public static void Start(out int id) => id = Interlocked.Increment(ref _index);

    public static void Pin(string tag, int id) => _profileDataDict[id] = new(Stopwatch.StartNew(), tag);

    public static void Unpin(int id)
    {
        if (_profileDataDict.TryRemove(id, out var data))
            Logger.Info(_logTag, "{0}: {1:n}ms", data.Tag, data.Stopwatch.Elapsed.TotalMilliseconds);
    }

    private sealed record ProfileData(Stopwatch Stopwatch, string Tag);
}
