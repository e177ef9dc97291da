/*
 * Moves the game a day at a time for 18 days and opens the entry of each festival that is shown. A
 * set of names made from entry and state lets a festival be visited again when its state changes,
 * but not twice in the same one.
 */
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Tests.Game.Activities;

namespace Tests.Windows.Tours;

/// <summary>One round of the server's calendar, day by day.</summary>
public sealed class CalendarTour : Tour
{
    private static DateTimeOffset FirstDay => DateTimeOffset.FromUnixTimeSeconds(FestivalPlay.InCalendar(ActivityType.Craftsman).OpenTime);

    /// <summary>
    /// Starting 23 hours before the opening, the first one-day skip lands an hour after it.
    /// </summary>
    protected override GameOptions Options => FestivalPlay.Options with { Level = 9, Start = FirstDay.AddHours(-23) };

    protected override void Walk()
    {
        HashSet<string> seen = [];
        for (int day = 0; day < 18; day++)
        {
            Game.Skip(TimeSpan.FromDays(1));
            Game.Seconds(12, step: 1);
            CloseAll(1);
            if (day is 0 or 1)
                Look($"entries-{day}");
            // ToList copies the values, so a change to ActDic while windows open cannot break the
            // loop.
            foreach (var festival in Game.Module<ActivityModule>().ActDic.Values.ToList())
            {
                string entry = Path.GetFileNameWithoutExtension(festival.PrefabPath) ?? "";
                string name = $"{entry}-{festival.State}".ToLowerInvariant();
                // Add comes last, so an entry that is hidden today is not marked as seen and can
                // still be opened on a later day.
                if (entry.Length == 0 || !Game.IsShown($"{entry}/ImageBG") || !seen.Add(name))
                    continue;
                Open($"{entry}/ImageBG", name);
                CloseAll();
            }
            if (day == 9)
            {
                Given.Item(GoodsIds.DriftwoodChest, Given.Row[2]);
                Look("chest-mark", "BoxActivityPopup");
            }
        }
    }
}
