using System.Text.Json;
using Game.Common;
using Game.Network;
using GameEngine;
using Ostrel.Core.Loggers;

namespace Game.Hotfix;

/// <summary>Asks the server whether this game is recent enough to play.</summary>
public sealed class Updater(GameConfig config, Manifest installed)
{
    /// <summary>False when the game must not start; a dialog, which only quits, then says why.</summary>
    public async Task<bool> CheckAndUpdate()
    {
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
        if (installed.EngineVersion >= needed)
            return true;
        await SinglePanel<UpdateConfirmDialog>.Open(
            new UpdateConfirmDialog.MessageContext(
                remote.updateTitle ?? "",
                remote.updateText ?? "",
                () => Update(remote.downloadUrl),
                ApplicationUtils.Quit
            )
        );
        return false;
    }

    private static void Update(string? downloadUrl)
    {
        if (!string.IsNullOrEmpty(downloadUrl))
            Links.Open(downloadUrl);
        ApplicationUtils.Quit();
    }

    private async Task<ClientVersion?> RequestClientVersion()
    {
        string uri =
            $"{config.platformUrl}/clientversion?os={GroupIdUtils.GetGroupId()}&channel={Uri.EscapeDataString(config.channel)}"
            + $"&version={installed.AssetsVersion}&language={(int)LanguageDef.GetLanguage()}";
        Logger.Info(Hotfix.LogTag, $"ClientVersionCheck uri: {uri}");
        try
        {
            using var client = HttpClients.For(uri, followsRedirects: true);
            // The first request of a run prepares a lot, and the picture moves meanwhile.
            string text = await GameLoop.Current.Background.Run(() => client.GetStringAsync(uri));
            Logger.Info(Hotfix.LogTag, $"ClientVersionCheck, text: {text}");
            return JsonSerializer.Deserialize<ClientVersion>(text);
        }
        catch (JsonException exception)
        {
            Logger.Error(Hotfix.LogTag, "Load client version json failed, message: {0}", exception.Message);
        }
        catch (Exception exception)
            when (exception is HttpRequestException or OperationCanceledException or UriFormatException or InvalidOperationException)
        {
            Logger.Info(Hotfix.LogTag, "ClientVersionCheck, error: {0}, uri: {1}", exception.Message, uri);
        }
        return null;
    }
}
