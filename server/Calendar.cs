using System.Reflection;
using Clientproto;

namespace LocalServer;

/// <summary>
/// The festivals of calendar.json. They repeat in rounds that count from 1970 in the server's time zone, and get a new id in each round so
/// that everybody's progress restarts.
/// </summary>
internal sealed partial class Calendar
{
    private const long Hour = 3600;
    private const long Day = 24 * Hour;
    private const int IdsInRound = 100;

    private static readonly Lazy<Calendar> _shipped = new(Read);

    public static Calendar Shipped => _shipped.Value;

    /// <summary>Whether the player gets calendar festivals. New players get none on their first evening or below a certain level.</summary>
    public bool Invites(Player player, long now) =>
        now >= player.Arrival + QuietHours * Hour && player.Islands.GetValueOrDefault(Islands.Main)?.Level >= Level;

    /// <summary>Returns the festivals that are announced or open.</summary>
    public IEnumerable<ActData> At(long now)
    {
        int round = (int)((now + Progress.TimeZone * Hour) / (Days * Day));
        return Festivals.Select(festival => In(round, festival)).Where(data => data.ShowTime <= now && now < data.EndTime);
    }

    public ActData? Find(int actId) =>
        Festivals.FirstOrDefault(festival => festival.Data.ActId == actId % IdsInRound) is { } festival
            ? In(actId / IdsInRound, festival)
            : null;

    /// <summary>Whether the time to claim an ended festival's prizes is over.</summary>
    public bool IsForgotten(ActData festival, long now) => now >= festival.EndTime + KeptDays * Day;

    private ActData In(int round, Types.Festival festival)
    {
        long start = round * Days * Day - Progress.TimeZone * Hour;
        var data = festival.Data.Clone();
        data.ActId += round * IdsInRound;
        data.ShowTime = start + (festival.FirstDay - festival.PreviewDays) * Day;
        data.OpenTime = start + festival.FirstDay * Day;
        data.EndTime = data.OpenTime + festival.Days * Day;
        return data;
    }

    private static Calendar Read()
    {
        using var text = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream("calendar.json")!);
        return Parser.ParseJson(text.ReadToEnd());
    }
}
