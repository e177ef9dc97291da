namespace Tests.Game.Login;

internal static class Title
{
    /// <summary>A new player, of whom the server knows nothing, at the title screen of a build for this channel.</summary>
    public static GameOptions Of(string channel = "local", string? storedWay = null, bool hasReadPrivacy = false) =>
        new GameOptions
        {
            PressesPlay = false,
            Lessons = true,
            Preferences = { ["LoginWayKey"] = storedWay ?? "", ["PrivacyReadPerfKey"] = hasReadPrivacy ? "1" : "0" },
        }.WithConfig(new { channel, appId = "app-1" });
}
