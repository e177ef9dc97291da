namespace Hotfix.Common.Constant;

public static class AppDef
{
    public const int DefaultSceneId = SceneDef.MainSceneId;
    public const int MysterySceneId = SceneDef.MysterySceneId;
    public const int ParadiseBaySceneId = SceneDef.ParadiseBaySceneId;

    /// <summary>Routes that are appended to the addresses of the platform and of the game server.</summary>
    public const string RouteAccount = "/account",
        RouteCommand = "/command";

    public const string DefaultAppId = "1",
        DefaultChannelId = "0",
        DefaultChannelName = "default";

    /// <summary>The binding path of a view's own object.</summary>
    public const string ComponentRootPath = "/";

    /// <summary>The template path of a view that names none.</summary>
    public const string UndefinePrefab = "";

    /// <summary>By default only the members of an object's own class are bound, not those of its base classes.</summary>
    public const int DefaultBindingDepth = 1;

    /// <summary>The shortest time for which the loading screen is shown, in milliseconds.</summary>
    public const long LoadingTimeMinimum = 300;

    /// <summary>Seconds between two uploads of the player's state.</summary>
    public const float PlayerDataSyncInterval = 10;
    public const int PlayerDataSyncMethod = 0;
    public const bool DebugBadgeEnabled = false;

    /// <summary>The clip with which panels close.</summary>
    public const string CloseAnimationName = "TongYongXiaoShi";

    public const string PlayerOrderDataPrefsKey = "PlayerOrderData";
}
