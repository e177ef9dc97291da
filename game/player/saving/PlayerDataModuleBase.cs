using System.Globalization;
using System.IO.Compression;
using System.Text;
using GameEngine;
using Google.Protobuf;
using Ostrel.Core.Utils;

namespace Hotfix.Game.Modules;

/// <summary>The base of the modules that upload the player's data. Each may write a data log, in a new file for each run.</summary>
public abstract class PlayerDataModuleBase : ModuleBase
{
    private LogToFile? _logToFile;

    protected static NetworkOptions NetworkOptions { get; } = new(ServerType.Game, ShowWaiting: false);

    /// <summary>Returns 0 while there is no current island.</summary>
    protected static int GetCurrentSceneId() => GetModule<SceneModule>().CurrentSceneId;

    protected static long GetServerTime() => ServerClock.Now;

    protected static string GetUID() => GetModule<PlayerModule>().UID;

    /// <summary>Flushes and closes the data log.</summary>
    protected override void OnDeactivate()
    {
        _logToFile?.Destroy();
        _logToFile = null;
    }

    protected void InitLogFile(string folder)
    {
        string name = string.Create(CultureInfo.InvariantCulture, $"{GameLoop.Current.Clock.Now:yyyy-M-d_HH-mm-ss}.log");
        _logToFile = new();
        _logToFile.Create(PathUtils.Combine(PathUtils.PersistentDataPath, "logs", folder, name));
    }

    protected void AppendToLogFile(string text) =>
        _logToFile?.AppendText(string.Create(CultureInfo.InvariantCulture, $"[{GameLoop.Current.Clock.Now.DateTime:u}] {text}"));

    /// <summary>The text is long, so it is formatted on another thread.</summary>
    protected async Task LogUploaded(IMessage request) =>
        AppendToLogFile("Full Data uploaded: " + await GameLoop.Current.Background.Run(() => JsonUtils.PrettyPrint(request)));

    /// <summary>
    /// Logs a failed upload with its packed state, from which it can be recovered. A lost session has its own dialog and is not logged.
    /// </summary>
    protected static async Task LogFailure(string subject, Response response, IMessage request)
    {
        if (response.RespRet == ServerReturnCode.SessionError)
            return;
        string state = await GameLoop.Current.Background.Run(() => CompressString(request.ToString()!));
        if (response.NetworkOk)
            Logger.Error(
                LogTagDef.PlayerSync,
                subject + " upload failed, uid: {0}, error code: {1}, data: {2}",
                GetUID(),
                response.RespRet,
                state
            );
        else
            Logger.Warning(LogTagDef.PlayerSync, subject + " upload failed, network error: {0}", state);
    }

    /// <summary>Packs a long text into one line: Base64 of the raw-deflated UTF-8.</summary>
    protected static string CompressString(string text)
    {
        using var packed = new MemoryStream();
        using (var deflate = new DeflateStream(packed, CompressionLevel.Optimal, leaveOpen: true))
            deflate.Write(Encoding.UTF8.GetBytes(text));
        return Convert.ToBase64String(packed.GetBuffer(), 0, (int)packed.Length);
    }
}
