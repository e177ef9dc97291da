/*
 * Sets the asset store's DownloadUrl on the first call and then logs the versions and folders in
 * use; the manifest only feeds the log, so it has to be loaded before the call.
 */
using Game.Common;
using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.Core.Utils;

namespace Game.Hotfix;

public static class VersionsInitializer
{
    /// <summary>Gives the asset store its download address, once in a run, and logs which content the game plays with.</summary>
    public static void InitVersions(string downloadUrl, Manifest installed)
    {
        var assets = GameLoop.Current.Assets;
        // An address that is already set marks an earlier call, so a second one changes nothing.
        if (assets.DownloadUrl != null)
        {
            EngineLog.Message("Versions already initialized");
            return;
        }
        assets.DownloadUrl = downloadUrl;
        // A manifest that did not load is only reported; the start goes on.
        Logger.Info(Hotfix.LogTag, $"Initialize: {(installed.VersionLoaded ? "Success" : "Failed")}");
        Logger.Info(Hotfix.LogTag, $"API Version: {ContentFormat.Version}");
        Logger.Info(Hotfix.LogTag, $"Manifests Version: {installed.AssetsVersion}");
        Logger.Info(Hotfix.LogTag, $"PlayerDataPath: {PathUtils.StreamingAssetsPath}");
        Logger.Info(Hotfix.LogTag, $"DownloadDataPath: {PathUtils.PersistentDataPath}");
        Logger.Info(Hotfix.LogTag, $"DownloadURL: {assets.DownloadUrl}");
    }
}
