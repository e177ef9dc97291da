namespace LocalServer;

/// <summary>
/// Gifts of letters and codes are final once an upload holds them. Until then, the player's file may be saved for another reason, so it
/// tells them apart.
/// </summary>
internal static class Claims
{
    private const int WorkerDays = 11;

    /// <summary>
    /// The island's upload holds the gifts, except a worker who was won on a festival's island: he goes to the main one, which is not in it.
    /// </summary>
    public static void Confirm(Player player, int sceneId, long now)
    {
        int workerDays = player
            .Letters.Where(letter => player.ClaimedLetters.Contains(letter.Index))
            .SelectMany(letter => letter.AttachList)
            .Where(gift => gift.Type == WorkerDays)
            .Sum(gift => gift.Num);
        if (sceneId >= Islands.FirstOfFestivals && workerDays > 0)
            Islands.HireAtHome(player, workerDays * 86400L, now);
        Clear(player);
    }

    /// <summary>At login: the last run of the game ended before it could save these gifts.</summary>
    public static void TakeBack(Player player)
    {
        foreach (var letter in player.Letters.Where(letter => player.ClaimedLetters.Contains(letter.Index)))
            letter.RecvFlag = false;
        foreach (string code in player.ClaimedCodes)
            player.UsedCodes.Remove(code);
        Clear(player);
    }

    private static void Clear(Player player)
    {
        player.ClaimedLetters.Clear();
        player.ClaimedCodes.Clear();
    }
}
