namespace Hotfix.Common.Constant;

public static class AppDef
{
    /// <summary>Follow the addresses of the platform and of the game server.</summary>
    public const string RouteAccount = "/account",
        RouteCommand = "/command";

    public const string DefaultAppId = "1",
        DefaultChannelId = "0",
        DefaultChannelName = "default";

    /// <summary>A view's own object, where views name the children that they bind.</summary>
    public const string ComponentRootPath = "/";

    /// <summary>Milliseconds for which the loading screen stays at least.</summary>
    public const long LoadingTimeMinimum = 300;

    /// <summary>Seconds between two uploads of the player's state.</summary>
    public const float PlayerDataSyncInterval = 10;

    /// <summary>The clip with which panels close.</summary>
    public const string CloseAnimationName = "TongYongXiaoShi";

    public const string PlayerOrderDataPrefsKey = "PlayerOrderData";
}
