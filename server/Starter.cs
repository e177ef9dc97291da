using System.Reflection;
using Clientproto;

namespace LocalServer;

internal sealed partial class Starter
{
    private static readonly Lazy<Starter> Content = new(() =>
    {
        using var file = Assembly.GetExecutingAssembly().GetManifestResourceStream("starter.json")!;
        using var text = new StreamReader(file);
        return Parser.ParseJson(text.ReadToEnd());
    });

    internal static Player NewPlayer(string uid, string account, long now)
    {
        var player = Content.Value.Player.Clone();
        player.Uid = uid;
        player.Accounts.Add(account);
        Mailbox.Deliver(player.Letters, now);
        return player;
    }

    internal static Scene NewIsland(int sceneId)
    {
        var island = Content.Value.Island.Clone();
        island.SceneId = sceneId;
        island.ActionShop.HighActionFreeFlag = sceneId == Islands.Main;
        return island;
    }

    internal static Drop? FindCode(string code) => Content.Value.Codes.GetValueOrDefault(code)?.Clone();
}
