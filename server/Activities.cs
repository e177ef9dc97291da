using Clientproto;

namespace LocalServer;

/// <summary>Uploads name activities by id, start and progress only; type and end come from the tables.</summary>
internal static class Activities
{
    public static IEnumerable<ActData> Complete(IEnumerable<ActData> uploaded, GameRules rules)
    {
        foreach (var data in uploaded)
        {
            var complete = data.Clone();
            complete.CommActData ??= new CommActData();
            if (rules.FindActivity(data.ActId) is { } activity)
            {
                complete.ActType = activity.Type;
                complete.EndTime = data.OpenTime + activity.Seconds;
            }
            yield return complete;
        }
    }

    /// <summary>The running activity that has this island to itself, or 0.</summary>
    public static int PlayedOn(int sceneId, IEnumerable<ActData> uploaded, GameRules rules, long now) =>
        uploaded
            .Where(data =>
                rules.FindActivity(data.ActId) is { } activity && activity.Island == sceneId && now < data.OpenTime + activity.Seconds
            )
            .MaxBy(data => data.OpenTime)
            ?.ActId
        ?? 0;
}
