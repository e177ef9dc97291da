using System.Globalization;
using GameEngine;
using Ostrel.Core.Loggers;
using Ostrel.Core.Utils;

namespace Game;

/// <summary>The base of a scene's start component: reads the configuration and settings files and opens the log.</summary>
public abstract class StartObject : Component
{
    private const int LogFormat = LogFormatType.Tag | LogFormatType.Class | LogFormatType.Function;

    [Field]
    private string _configAsset = "";

    [Field]
    private string _settingAsset = "";

    protected (string Config, string Settings) ReadAssets() =>
        (Read(_configAsset, "Config asset is missing!"), Read(_settingAsset, "Settings asset is missing!"));

    /// <summary>Only the first call of a run opens a log file, so that one file covers the whole run.</summary>
    protected static void InitLogger(GameConfig config, GameSettings settings)
    {
        string name = string.Create(CultureInfo.InvariantCulture, $"{GameLoop.Current.Clock.Now:yyyy-M-d_HH-mm-ss}.log");
        string path = PathUtils.Combine(PathUtils.PersistentDataPath, settings.persistentLogsDir, name);
        var level = config.HasLogLevel ? (LogLevelDef)config.verbose : LogLevelDef.Info;
        EngineLogSink.Open(level, path, "#{0}#", LogFormat);
    }

    private static string Read(string path, string errorText) =>
        GameLoop.Current.Assets.Pack.TryRead(path, out var bytes) ? new TextAsset(bytes).Text : throw new FileNotFoundException(errorText);
}
