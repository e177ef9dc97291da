using System.Reflection;
using Clientproto;

namespace LocalServer;

/// <summary>What a new player begins with: starter.json.</summary>
internal static class StarterFile
{
    private static readonly Lazy<Starter> _content = new(() =>
    {
        using var file = Assembly.GetExecutingAssembly().GetManifestResourceStream("starter.json")!;
        using var text = new StreamReader(file);
        return Starter.Parser.ParseJson(text.ReadToEnd());
    });

    extension(Starter)
    {
        public static Player NewPlayer(string uid, string account, long now)
        {
            var player = _content.Value.Player.Clone();
            player.Uid = uid;
            player.Arrival = now;
            player.Accounts.Add(account);
            Mailbox.Deliver(player.Letters, now);
            return player;
        }

        public static Scene NewIsland(int sceneId)
        {
            var island = _content.Value.Island.Clone();
            island.SceneId = sceneId;
            island.ActionShop.HighActionFreeFlag = sceneId == Islands.Main;
            return island;
        }

        public static Drop? FindCode(string code) => _content.Value.Codes.GetValueOrDefault(code)?.Clone();
    }
}
