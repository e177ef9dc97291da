using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>
/// The player's state as the server sent it. It stands in for the features that do not exist yet: an upload replaces everything that the
/// server has, so what is missing in it is lost.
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
            Scene = GetIsland(sceneId),
            Diamond = Game.Diamond,
            Gold = Game.Gold,
            ActDataList = { Game.ActDataList },
            TimeGifts = { Game.TimeGifts },
            SceneBubbles = { Login.SceneBubbles },
            UnlockFuncs = { Game.UnlockFuncs },
            Praise = Game.Praise,
            AdWatchTimes = Game.AdWatchTimes,
            AccUseDiamond = Game.AccUseDiamond,
            NoAdsExpireTime = Game.NoAdsExpireTime,
            AdData = Game.AdData,
        }.Clone();

    /// <summary>The energy spent belongs to the whole game: the main island has it, and it goes with whichever one is uploaded.</summary>
    private Scene GetIsland(int sceneId)
    {
        var island = _islands[sceneId].Clone();
        var main = _islands[SceneDef.MainSceneId];
        island.AccUseAction = main.AccUseAction;
        return island;
    }
}
