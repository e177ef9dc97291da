/*
 * Checks when the areas of an island unlock, what opens them and which events tell of it, for
 * islands with different rules. Each test describes its areas with Row and passes them to Enter,
 * which builds the tables, the game and the scene. Arrive then raises the event on which the
 * modules unlock areas, so nothing is unlocked before it. States gives the outcome as one letter
 * for each area, and Heard the events in their order; it must listen before the step that is under
 * test.
 */
using Clientproto;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Ostrel.Core.Loggers;
using Tests.Framework;
using Tests.Game.Core;
using XlsxConvert.Auto.FogConf;
using XlsxConvert.Auto.LevelConf;
using XlsxConvert.Auto.PayConf;
using static Hotfix.Game.Modules.AreaState;

namespace Tests.Game.Player;

/// <summary>Areas are written as "id level light"; 10 and 11 are an islander and a goods that nobody has.</summary>
public sealed class AreaTests : IDisposable
{
    private static readonly EventIdDef[] _events =
    [
        EventIdDef.AreaUnlocked,
        EventIdDef.AreaActivated,
        EventIdDef.SceneRemoveFog,
        EventIdDef.SceneMovingTowardsFog,
        EventIdDef.FogUpdate,
    ];

    private TestGame? _game;

    private static AreaModule Areas => HotfixApp.GetModule<AreaModule>();
    private static SceneModule Scene => HotfixApp.GetModule<SceneModule>();

    /// <summary>
    /// The game is null if a test fails before Enter has made it.
    /// </summary>
    public void Dispose() => _game?.Dispose();

    /// <summary>
    /// The defaults describe the simplest area: it costs no light, waits for nobody and is not for
    /// sale.
    /// </summary>
    private static FogConf_Fog_Record Row(int id, int level, int light = 0, int waitsFor = 0, AreaType type = 0, int pay = 0) =>
        new()
        {
            Area = id,
            LevelLimit = level,
            Stars = light,
            UnlockNpc = waitsFor,
            AreaType = (int)type,
            Pay = pay,
        };

    /// <summary>
    /// Call it once in a test, since only the last game is disposed. The tables must be complete
    /// before the game is made, and the scene must exist and be current before its areas and blocks
    /// are loaded.
    /// </summary>
    private void Enter(int sceneId, int level, int light, params FogConf_Fog_Record[] areas)
    {
        // Row leaves the scene open, so the same rows can be used for any island.
        foreach (var area in areas)
            area.Scene = sceneId;
        _game = new(
            new TestContent()
                .Table(areas)
                .Table(
                    areas.Select(area => new FogConf_Tile_Record
                    {
                        Area = area.Area,
                        PosX = area.Area,
                        State = 1,
                    })
                )
                .Table(Enumerable.Range(1, 9).Select(i => new LevelConf_Level_Record { Id = sceneId, Level = i }))
                .Table(
                    from area in areas
                    where area.Pay > 0
                    select new PayConf_Islands_Record
                    {
                        // Only areas with a pay id get a row here, which makes them land for sale.
                        GiftId = area.Pay,
                        SceneId = sceneId,
                        AreaId = area.Area,
                    }
                )
        );
        _game.Loop.Step();
        HotfixApp
            .Instance()
            .GetEntityManager()
            .CreateEntity<SceneEntity>(
                new SceneEntityContext(
                    0,
                    new()
                    {
                        SceneId = sceneId,
                        Level = level,
                        Stars = light,
                    }
                )
            );
        Scene.SetCurrentScene(sceneId);
        // The empty list stands for a player without saved areas, so all of them begin locked.
        Areas.LoadAreas(sceneId, []);
        HotfixApp.GetModule<BlockModule>().LoadBlocks(sceneId, []);
    }

    /// <summary>
    /// Sorted by id, whatever order the rows had. "A U L" means that the first area is activated,
    /// the second unlocked and the third locked.
    /// </summary>
    private static string States() =>
        string.Join(' ', Areas.GetAreas(AreaType.All).OrderBy(area => area.Id).Select(area => $"{area.State}"[0]));

    [Fact]
    public void The_main_island_opens_band_by_band()
    {
        // The rows are out of order on purpose. The light of 3 is just enough for area 2, which
        // costs 1, and area 3, which costs 2.
        Enter(1, level: 3, light: 3, Row(4, 3), Row(3, 3, 2), Row(2, 1, 1), Row(5, 4), Row(6, 1, pay: 1));
        // At level 3, area 5 is still out of reach, and area 4 is left out because area 3 comes
        // before it with the same limit.
        Assert.Equal([2, 3], Areas.GetAreas(AreaType.All).Select(area => area.Id).Where(Areas.IsAboutToUnlockArea)); // land for sale waits for no level
        var heard = Heard.Of(_events);
        Arrive();
        // Arriving again must neither unlock nor announce anything more.
        Arrive();
        // Area 3 stays locked although the level suffices: it has to wait until area 2 is open.
        Assert.Equal("U L L L L", States());
        Assert.Equal(["AreaUnlocked 2", "FogUpdate"], heard);
        Assert.Equal(2, Areas.GetNextUnlockArea(AreaType.All)!.Id);

        // Opening the area unlocks those of the next level limit; only the first of them is announced.
        heard.Clear();
        Assert.True(Areas.ActiveArea(2));
        // An area can be opened only once, and the second try takes no light: 3 - 1 leaves 2
        // below.
        Assert.False(Areas.ActiveArea(2));
        Assert.Equal("A U U L L", States());
        Assert.Equal(["FogUpdate", "AreaActivated 2", "AreaUnlocked 3", "FogUpdate"], heard);
        Assert.Equal(2, Scene.CurrentKey);
        Assert.True(Areas.ActiveArea(3));
        Assert.Equal((0, 3), (Scene.CurrentKey, Areas.GetActiveNewArea()!.Id));
        Assert.False(Areas.ActiveArea(99));
    }

    [Fact]
    public void On_the_main_island_an_islander_who_is_missing_holds_all_others_up()
    {
        // Area 3 waits for nobody itself, but shares its level limit with area 2, whose islander
        // 10 is missing.
        Enter(1, level: 9, light: 0, Row(1, 1, 5), Row(2, 2, waitsFor: 10), Row(3, 2));
        Arrive();
        Assert.False(Areas.ActiveArea(1));
        // Five is just the price of area 1, which was refused while there was none.
        Scene.AddSceneResources(0, 0, 0, 5, 0);
        Assert.True(Areas.ActiveArea(1));
        Assert.Equal("A L L", States());
    }

    [Fact]
    public void The_camera_shows_once_what_there_is_light_for()
    {
        Enter(1, level: 1, light: 0, Row(1, 1, 2), Row(2, 1, 1));
        Arrive();
        var heard = Heard.Of(EventIdDef.SceneMovingTowardsFog);
        var areas = Areas.TryGetSceneAreas()!;
        // There is no light yet, so this call must not move the camera.
        areas.OnSceneKeyChange();
        // Sent without an event, so that only the calls below can move the camera.
        Scene.AddSceneResources(ResourceType.Key, 2, 0, null, sendEvent: false);
        for (int i = 0; i < 3; i++)
            areas.OnSceneKeyChange();
        // Three calls give two moves: one for each area that the light can pay for, and nothing
        // for the third.
        Assert.Equal(["SceneMovingTowardsFog 1", "SceneMovingTowardsFog 2"], heard);
    }

    [Fact]
    public void The_second_island_opens_its_outer_areas_by_itself()
    {
        // The level of 2 covers areas 3, 4 and 6. Area 6 stays locked behind area 3, which has the
        // same limit, and the centre areas do not unlock on arrival.
        Enter(
            2,
            level: 2,
            light: 0,
            Row(1, 0, type: AreaType.Center),
            Row(2, 1, type: AreaType.Center),
            Row(3, 1, waitsFor: 11, type: AreaType.Outer),
            Row(4, 2),
            Row(5, 3, type: AreaType.Outer),
            Row(6, 1, type: AreaType.Outer)
        );
        var heard = Heard.Of(_events);
        Arrive();
        // Area 3 is unlocked although its goods are missing; here they are needed only for opening
        // it.
        Assert.Equal("L L U U L L", States());
        Assert.Equal(["AreaUnlocked 3", "AreaUnlocked 4", "FogUpdate"], heard);

        heard.Clear();
        var areas = Areas.TryGetSceneAreas()!;
        areas.OnNewGoods(11);
        // The same goods again must not remove the fog a second time.
        areas.OnNewGoods(11);
        Assert.Equal(["SceneRemoveFog 3"], heard);
        Assert.True(Areas.ActiveArea(4));
        Assert.False(Areas.ActiveArea(1));
        Assert.Equal((1, 5), (Areas.GetNextUnlockArea(AreaType.Center)!.Id, Areas.GetNextUnlockArea(AreaType.Outer)!.Id));
    }

    [Fact]
    public void A_festival_island_opens_with_its_items()
    {
        // Area 1 asks for level 9 and a light of 5, and the player has neither. That it opens all
        // the same shows that only its goods 11 count here.
        Enter(4, level: 1, light: 0, Row(1, 9, 5, waitsFor: 11), Row(2, 1, waitsFor: 12));
        var heard = Heard.Of(_events);
        Arrive();
        Assert.False(Areas.ActiveArea(1));
        var areas = Areas.TryGetSceneAreas()!;
        areas.OnAddGoods(11);
        areas.OnAddGoods(11);
        Assert.True(Areas.ActiveArea(1));
        Assert.Equal("A L", States());
        // The goods are added twice, but the area is announced once.
        Assert.Equal(["AreaUnlocked 1", "FogUpdate", "FogUpdate", "AreaActivated 1"], heard);
    }

    [Theory]
    [InlineData(1, "1 2 4")]
    [InlineData(2, "2")]
    [InlineData(4, "1 2 4")]
    [InlineData(3, "")]
    public void A_new_island_begins_with_its_first_areas(int sceneId, string first)
    {
        // Must exist before Enter, to catch a warning that is given while the island loads.
        using var log = new LogRecorder(LogLevelDef.Warning);
        // Area 3 is never among the first because it waits for an islander, nor is area 5 because
        // of its limit of 1. The price of area 4 does not matter. On island 2 only the centre
        // counts.
        Enter(sceneId, level: 1, light: 0, Row(1, 0), Row(2, 0, type: AreaType.Center), Row(3, 0, waitsFor: 10), Row(4, 0, 1), Row(5, 1));
        // True means that there is nothing left to begin with, which also holds for island 3,
        // where no area qualifies.
        Assert.Equal(first == "", Areas.SceneAlreadyInitialized(sceneId, out var areas));
        Assert.Equal(first, string.Join(' ', areas.Select(area => area.Id)));
        // The list holds the module's own areas, so changing them here is what makes the next call
        // return true.
        areas.ForEach(area => area.State = Activated);
        Assert.True(Areas.SceneAlreadyInitialized(sceneId, out _));

        // An island without areas can be saved like any other.
        Assert.Equal(areas.Count, Areas.GetAreas(AreaType.All).Count(area => area.State != Locked));
        Assert.Equal(sceneId == 3, log.Lines.Contains("Warning Game: Invalid SceneId 3"));
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Land_opens_when_it_is_bought_and_not_before(int sceneId)
    {
        Enter(sceneId, level: 9, light: 0, Row(1, 1, pay: 71), Row(2, 1, pay: 72));
        Arrive();
        // Level 9 and a price of nothing would open any other area; land stays locked until it is
        // paid for.
        Assert.Equal("L L", States());
        var lands = HotfixApp.GetModule<BuyLandModule>();
        // No land belongs to gift 70, so the call reports failure and changes nothing.
        Assert.False(lands.ChangeLandStateByGiftId(70, true));
        Assert.True(lands.ChangeLandStateByGiftId(72, true));
        Assert.Equal("L A", States());
        Assert.All(HotfixApp.GetModule<BlockModule>().GetAreaBlocks(2), block => Assert.Equal(BlockState.Open, block.State));

        // Land that was paid for on another island opens when the player arrives.
        GameEvents.Dispatch(
            EventIdDef.UserLogin,
            new S2C_Login
            {
                PayedGifts =
                {
                    new PayedGift
                    {
                        ShopType = 4,
                        GiftId = 71,
                        Shipped = true,
                    },
                },
            }
        );
        Assert.False(lands.GetLandByGiftId(72)!.IsBuy()); // each login replaces the purchases of the one before
        Arrive();
        // Area 2 stays open although its purchase is missing from the new login: arriving opens
        // land but does not close it.
        Assert.Equal("A A", States());
    }

    /// <summary>
    /// Stands for entering the current scene; calling it again is like coming back.
    /// </summary>
    private static void Arrive() => GameEvents.Dispatch(EventIdDef.AfterEnterScene, Scene.CurrentSceneId);
}
