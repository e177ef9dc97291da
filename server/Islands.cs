using Clientproto;

namespace LocalServer;

/// <summary>The stored islands, and what only the server knows of them.</summary>
internal static class Islands
{
    public const int Main = 1;
    public const int Second = 2;
    public const int FirstOfFestivals = 4;
    private const int OpenArea = 0;

    /// <summary>Returns the saved island, or a new one. A festival island restarts with each activity.</summary>
    public static Scene Visit(Player player, int sceneId, GameRules rules, long now)
    {
        var island = Get(player, sceneId);
        int activity = Activities.PlayedOn(sceneId, player.State.ActDataList, rules, now);
        if (activity != 0 && island.ActId != activity)
        {
            island = player.Islands[sceneId] = Starter.NewIsland(sceneId);
            island.ActId = activity;
        }
        island.UnlockSpriteProduceMaintainMaterial = player.Islands.TryGetValue(Second, out var second) && IsOpen(second, rules.SpiritArea);
        return island;
    }

    /// <summary>
    /// Whether the second island's shop has a free gift. The client needs this for the travel badge before it has loaded that island.
    /// </summary>
    public static bool HasGiftOnSecond(Player player, GameRules rules, long now) =>
        player.Islands.TryGetValue(Second, out var second)
        && second.ShopData is { } shop
        && rules.SecondIslandGifts.Any(gift =>
            IsOpen(second, gift.Area)
            && (shop.ShopBuyData.GetValueOrDefault(gift.Id) < gift.Times || now >= shop.LastRefreshTime + rules.RestockSeconds)
        );

    /// <summary>
    /// Stores the island of an upload. Tasks, the album and the energy spent belong to the whole game: they arrive with whichever island is
    /// current, and the client reads them from the main one.
    /// </summary>
    public static void Store(Player player, Scene island)
    {
        island.ActId = Get(player, island.SceneId).ActId;
        player.Islands[island.SceneId] = island;

        var main = Get(player, Main);
        main.AccUseAction = island.AccUseAction;
        main.MainTask = island.MainTask;
        main.DayTask = island.DayTask;
        main.GameTaskData = island.GameTaskData;
        if (island != main)
            main.Handbook.MergeFrom(island.Handbook);
    }

    /// <summary>Gives the main island's hired worker more time, or hires one.</summary>
    public static void HireAtHome(Player player, long seconds, long now)
    {
        var main = Get(player, Main);
        if (main.WorkerList.FirstOrDefault(worker => worker.Expire > 0) is not { } hired)
            main.WorkerList.Add(hired = new Worker { Id = ++main.WorkerIndex });
        hired.Expire = Math.Max(hired.Expire, now) + seconds;
    }

    private static bool IsOpen(Scene island, int areaId) => island.AreaList.Any(area => area.Id == areaId && area.State == OpenArea);

    private static Scene Get(Player player, int sceneId)
    {
        if (sceneId < Main)
            throw new RefusedException(ReturnCode.Failed);
        if (!player.Islands.TryGetValue(sceneId, out var island))
            island = player.Islands[sceneId] = Starter.NewIsland(sceneId);
        return island;
    }
}
