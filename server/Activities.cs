using Clientproto;

namespace LocalServer;

/// <summary>Uploads name activities by id, start and progress only; all else comes from the tables or the calendar.</summary>
internal static class Activities
{
    /// <summary>
    /// Leaves out the calendar's festivals that are long over, so that the player's state does not grow for ever. Those that still owe the
    /// player a prize are kept until he is back.
    /// </summary>
    public static IEnumerable<ActData> Complete(IEnumerable<ActData> uploaded, GameRules rules, long now)
    {
        foreach (var data in uploaded)
        {
            var complete = data.Clone();
            complete.CommActData ??= new CommActData();
            if (rules.FindActivity(data.ActId) is { } activity)
            {
                complete.ActType = activity.Type;
                // Not shortened when it opened ahead of now: the clock may be behind for once, and a bought fund would end for good.
                complete.EndTime = data.OpenTime + activity.Seconds;
            }
            else if (Calendar.Shipped.Find(data.ActId) is { } festival)
            {
                if (Calendar.Shipped.IsForgotten(festival, now) && !OwesPrize(complete.CommActData, festival))
                    continue;
                complete.MergeFrom(festival);
            }
            yield return complete;
        }
    }

    /// <summary>
    /// Returns the calendar's festivals that the player's last upload does not name. Known ones are never sent back during play, because
    /// the client would reload them and lose the points won since.
    /// </summary>
    public static IEnumerable<ActData> News(Player player, GameRules rules, long now) =>
        rules.FollowsCalendar && Calendar.Shipped.Invites(player, now)
            ? Calendar.Shipped.At(now).Where(festival => !player.State.ActIdList.Contains(festival.ActId))
            : [];

    /// <summary>Whoever claims, claims the prizes of all steps that he has reached.</summary>
    private static bool OwesPrize(CommActData progress, ActData festival)
    {
        int reached = festival.CommActData?.AwardList.Count(step => step.Progress <= progress.CurProgress) ?? 0;
        return progress.RecvProgresses.Count < reached || progress.HasPay && progress.PayRecvProgresses.Count < reached;
    }

    /// <summary>Returns the id of the running activity that owns this island, or 0.</summary>
    public static int PlayedOn(int sceneId, IEnumerable<ActData> uploaded, GameRules rules, long now) =>
        uploaded
            .Where(data =>
                rules.FindActivity(data.ActId) is { } activity && activity.Island == sceneId && now < data.OpenTime + activity.Seconds
            )
            .MaxBy(data => data.OpenTime)
            ?.ActId
        ?? 0;
}
