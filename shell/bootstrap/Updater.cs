/*
 * Compares the installed engine version with the one that the server asks for and stores the
 * verdict in Success. LoadLocalManifest has to run first, because both the request and the
 * comparison use LocalManifest. CheckVersion fetches the reply with RequestClientVersion, which
 * turns network and parse errors into null, and opens a dialog when the game may not go on.
 * Nothing is downloaded here: Update opens a link and quits.
 */
using System.Text.Json;
using Game.Common;
using Game.Network;
using GameEngine;
using Ostrel.Core.Loggers;

namespace Game.Hotfix;

/// <summary>Asks the server whether this game is recent enough to play.</summary>
public sealed class Updater(GameConfig config)
{
    public Manifest LocalManifest { get; } = new();
    public string EngineVersion => LocalManifest.EngineVersion.ToString();
    public string AssetsVersion => LocalManifest.AssetsVersion.ToString();

    /// <summary>The version check has passed.</summary>
    public bool Success { get; private set; }

    public void LoadLocalManifest() => LocalManifest.ParseVersion(GameApp.VersionFilename);

    /// <summary>Sets <see cref="Success"/>. When the check fails, a dialog says why, and its buttons quit.</summary>
    public async Task CheckAndUpdate() => Success = await CheckVersion();

    private async Task<bool> CheckVersion()
    {
        // No reply and a reply without a readable engine version are treated alike, so an
        // unreachable server also keeps the game from starting.
        if (await RequestClientVersion() is not { } remote || !Manifest.TryParseVersion(remote.engineVersion, out var needed))
        {
            await SinglePanel<MessageDialog>.Open(
                new MessageDialog.MessageContext(
                    Hotfix.Localize.GetText("ID_HOTFIX_ERROR_VERSION_CHECK_FAILED"),
                    Hotfix.Localize.GetText("ID_HOTFIX_CONFIRM_TEXT_QUIT"),
                    ApplicationUtils.Quit
                )
            );
            return false;
        }
        // An equal version passes; only an older one needs the update.
        if (LocalManifest.EngineVersion >= needed)
            return true;
        await SinglePanel<UpdateConfirmDialog>.Open(
            new UpdateConfirmDialog.MessageContext(
                remote.updateTitle ?? "",
                remote.updateText ?? "",
                () => Update(remote.downloadUrl),
                ApplicationUtils.Quit
            )
        );
        // Open returns once the dialog is shown, so false is returned before the player has
        // chosen; the buttons then act through their callbacks.
        return false;
    }

    private static void Update(string? downloadUrl)
    {
        // Without a link the button only quits.
        if (!string.IsNullOrEmpty(downloadUrl))
            Links.Open(downloadUrl);
        ApplicationUtils.Quit();
    }

    private async Task<ClientVersion?> RequestClientVersion()
    {
        string uri =
            $"{config.platformUrl}/clientversion?os={GroupIdUtils.GetGroupId()}&channel={Uri.EscapeDataString(config.channel)}"
            + $"&version={AssetsVersion}&language={(int)LanguageDef.GetLanguage()}";
        Logger.Info(Hotfix.LogTag, $"ClientVersionCheck uri: {uri}");
        try
        {
            using var client = HttpClients.For(uri, followsRedirects: true);
            // The first HTTP request of a run is slow to set up, so it runs off the main thread.
            string text = await GameLoop.Current.Background.Run(() => client.GetStringAsync(uri));
            Logger.Info(Hotfix.LogTag, $"ClientVersionCheck, text: {text}");
            return JsonSerializer.Deserialize<ClientVersion>(text);
        }
        catch (JsonException exception)
        {
            // The server answered, but not with the expected JSON.
            Logger.Error(Hotfix.LogTag, "Load client version json failed, message: {0}", exception.Message);
        }
        catch (Exception exception)
            when (exception is HttpRequestException or OperationCanceledException or UriFormatException or InvalidOperationException)
        {
            // GetStringAsync also throws HttpRequestException for a status that is not a success,
            // so an error page ends here and is not parsed.
            Logger.Info(Hotfix.LogTag, "ClientVersionCheck, error: {0}, uri: {1}", exception.Message, uri);
        }
        return null;
    }
}
