namespace LocalServer;

/// <summary>
/// Gifts of letters and codes are final once an upload holds them. Until then, the player's file may be saved for another reason, so it
/// tells them apart.
/// </summary>
internal static class Claims
{
    public static void Confirm(Player player)
    {
        player.ClaimedLetters.Clear();
        player.ClaimedCodes.Clear();
    }

    /// <summary>At login: the last run of the game ended before it could save these gifts.</summary>
    public static void TakeBack(Player player)
    {
        foreach (var letter in player.Letters.Where(letter => player.ClaimedLetters.Contains(letter.Index)))
        {
            letter.RecvFlag = false;
        }
        foreach (var code in player.ClaimedCodes)
        {
            player.UsedCodes.Remove(code);
        }
        Confirm(player);
    }
}
