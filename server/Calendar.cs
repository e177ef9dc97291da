using System.Reflection;
using Clientproto;

namespace LocalServer;

/// <summary>
/// The festivals of calendar.json. They repeat in rounds that count from 1970 in the server's time zone, and get a new id in each round so
/// that everybody's progress restarts.
/// </summary>
internal static class CalendarFile
{
    private const long Hour = 3600;
    private const long Day = 24 * Hour;
    private const int IdsInRound = 100;

    private static readonly Lazy<Calendar> _shipped = new(Read);

    extension(Calendar)
    {
        public static Calendar Shipped => _shipped.Value;
    }

    extension(Calendar calendar)
    {
        /// <summary>Whether the player gets calendar festivals. New players get none on their first evening or below a certain level.</summary>
        public bool Invites(Player player, long now) =>
            now >= player.Arrival + calendar.QuietHours * Hour && player.Islands.GetValueOrDefault(Islands.Main)?.Level >= calendar.Level;

        /// <summary>Returns the festivals that are announced or open.</summary>
        public IEnumerable<ActData> At(long now)
        {
            int round = (int)((now + Progress.TimeZone * Hour) / (calendar.Days * Day));
            return calendar
                .Festivals.Select(festival => calendar.In(round, festival))
                .Where(data => data.ShowTime <= now && now < data.EndTime);
        }

        public ActData? Find(int actId) =>
            calendar.Festivals.FirstOrDefault(festival => festival.Data.ActId == actId % IdsInRound) is { } festival
                ? calendar.In(actId / IdsInRound, festival)
                : null;

        /// <summary>Whether the time to claim an ended festival's prizes is over.</summary>
        public bool IsForgotten(ActData festival, long now) => now >= festival.EndTime + calendar.KeptDays * Day;

        private ActData In(int round, Calendar.Types.Festival festival)
        {
            long start = round * calendar.Days * Day - Progress.TimeZone * Hour;
            var data = festival.Data.Clone();
            data.ActId += round * IdsInRound;
            data.ShowTime = start + (festival.FirstDay - festival.PreviewDays) * Day;
            data.OpenTime = start + festival.FirstDay * Day;
            data.EndTime = data.OpenTime + festival.Days * Day;
            return data;
        }
    }

    private static Calendar Read()
    {
        using var text = new StreamReader(Assembly.GetExecutingAssembly().GetManifestResourceStream("calendar.json")!);
        return Calendar.Parser.ParseJson(text.ReadToEnd());
    }
}
