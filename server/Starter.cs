using System.Reflection;
using Clientproto;

namespace LocalServer;

internal sealed partial class Starter
{
    private static readonly Lazy<Starter> _content = new(() =>
    {
        using var file = Assembly.GetExecutingAssembly().GetManifestResourceStream("starter.json")!;
        using var text = new StreamReader(file);
        return Parser.ParseJson(text.ReadToEnd());
    });

    internal static Player NewPlayer(string uid, string account, long now)
    {
        var player = _content.Value.Player.Clone();
        player.Uid = uid;
        player.Arrival = now;
        player.Accounts.Add(account);
        Mailbox.Deliver(player.Letters, now);
        return player;
    }

    internal static Scene NewIsland(int sceneId)
    {
        var island = _content.Value.Island.Clone();
        island.SceneId = sceneId;
        island.ActionShop.HighActionFreeFlag = sceneId == Islands.Main;
        return island;
    }

    internal static Drop? FindCode(string code) => _content.Value.Codes.GetValueOrDefault(code)?.Clone();
}
