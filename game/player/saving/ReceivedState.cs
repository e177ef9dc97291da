using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>
/// The player's state as the server sent it. Every upload begins with it: an upload replaces everything that the server has, so a
/// field that no module writes would be lost.
/// </summary>
public sealed class ReceivedState
{
    private readonly Dictionary<int, Scene> _islands = [];

    public S2C_Login Login { get; set; } = new();
    public S2C_EnterScene Game { get; set; } = new();

    public void AddIsland(Scene island) => _islands[island.SceneId] = island;

    /// <summary>A copy: modules put their parts into it.</summary>
    public SetData ToUpload(int sceneId) =>
        new SetData
        {
            ItemIndex = Game.ItemIndex,
            Scene = _islands[sceneId],
            Diamond = Game.Diamond,
            Gold = Game.Gold,
            SceneBubbles = { Login.SceneBubbles },
            UnlockFuncs = { Game.UnlockFuncs },
            AdWatchTimes = Game.AdWatchTimes,
            NoAdsExpireTime = Game.NoAdsExpireTime,
            AdData = Game.AdData,
        }.Clone();
}
