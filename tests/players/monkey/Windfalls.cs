using System.Numerics;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using XlsxConvert.Auto.GoodsConf;

namespace Tests.Players.Monkey;

/// <summary>Gives the monkey what it would take days to earn, and takes it away, so that a short episode meets rare items, levels and want.</summary>
internal sealed class Windfalls(WholeGame game, Random random)
{
    /// <summary>Goods that only come about in one place of the story, or as a state of another item.</summary>
    private static readonly GoodsTypeDef[] _typesNotGiven = [GoodsTypeDef.GrayBuilding, GoodsTypeDef.Character, GoodsTypeDef.Exhibition];

    /// <summary>Only while the player could have earned something by himself.</summary>
    public bool IsPossible =>
        game is { Board: not null, Windows: [], Loop.Input.TouchCount: 0 }
        && !game.Module<GuideModule>().IsGuiding()
        && game.CanTap("HomeLayer/ResourcesGold");

    /// <summary>Grants one and tells which.</summary>
    public string Grant() =>
        random.NextDouble() switch
        {
            < .03 => FullBoard(),
            < .55 => Items(),
            < .63 => Exp(),
            < .69 when game.Island is { CurrentLevel: >= 6, CurrentSceneId: SceneDef.MainSceneId } => Travel(),
            < .8 when game.Items.Find(IsGreatLamp) is { } lamp => VisitLamp(lamp),
            _ => Resource(),
        };

    private string FullBoard() => Put(GoodsIds.CopperPenny, count: 1000);

    private string Items()
    {
        string island = game.Island.CurrentSceneId.ToString();
        var rows = GameTables
            .All<GoodsConf_Goods_Record>()
            .FindAll(row =>
                row.Scene.Split('_').Contains(island)
                && row.Size == 1
                && !_typesNotGiven.Contains((GoodsTypeDef)row.GoodType)
                && !IsKeepsakeOfThePast(row.Id)
            );
        if (random.Chance(.6)) // types with few goods get their turn, too
            rows = [.. random.Pick([.. rows.GroupBy(row => row.GoodType)])];
        return Put(random.Pick(rows).Id, count: random.Pick(1, 3, 5));
    }

    /// <summary>The keepsakes of an islander who is home never drop again, and a start converts them.</summary>
    private bool IsKeepsakeOfThePast(int goodsId) =>
        game.Module<PhotoAlbumModule>().FindGoodsIdList(goodsId) is [.., var islander] && game.Module<NpcModule>().IsNpcUnlock(islander);

    private string Put(int goodsId, int count)
    {
        var middle = game.Items.MinBy(item => Vector2.Distance(game.PointOf(item.Location), Gestures.Middle))?.Location ?? default;
        game.Goods.FindNearBySpace(middle, count, out var cells);
        foreach (var cell in cells)
            game.Goods.AddSingleGoods(goodsId, cell, isPlayAppearAnim: false, delayTime: 1);
        game.Step();
        return $"gets {cells.Count} of {goodsId}";
    }

    private string Travel()
    {
        var (island, festivalId) =
            game.Module<ActivityModule>().GetActivityIslandInfo() is { State: ActivityStateType.Open } festival && random.Chance(.6)
                ? (festival.GetIslandActivitySceneId(), festival.ActivityId)
                : (SceneDef.MysterySceneId, 0);
        game.Module<SceneSwitchModule>().ChangeScene(island, festivalId).Forget();
        return $"travels to island {island}";
    }

    private static bool IsGreatLamp(GoodsEntity item) =>
        item.Interactive() && item.GoodsId is GoodsIds.LampRock or GoodsIds.GreatLampSite or GoodsIds.TheGreatLamp;

    /// <summary>To find, build, feed and use it takes longer than an episode.</summary>
    private string VisitLamp(GoodsEntity lamp)
    {
        game.PanTo(lamp.Location);
        if (lamp.GoodsId == GoodsIds.LampRock && random.Chance(.7))
        {
            lamp = game.Given.Item(GoodsIds.TheGreatLamp, lamp.Location);
            game.Module<CastleOperationModule>().AddCastleEntity(lamp.EntityId);
        }
        if (lamp.GoodsId == GoodsIds.TheGreatLamp && random.Chance(.5)) // it rests, as after its work
        {
            lamp.SetLongProperty(GoodsPropertyType.CastleRecvTime, ServerClock.Now);
            lamp.SetIntProperty(GoodsPropertyType.CastleRecvIntervalTime, 3600);
        }
        int food = random.Pick(GoodsIds.BeaconTower, GoodsIds.CanOfLampOil);
        string gift = Put(food, count: 5);
        var touched = random.Chance(.3) && game.ItemsOf(food) is [.., var last] ? last : lamp;
        if (game.FindPoint(touched.Location) is { } point)
            game.World.Input.Tap(point);
        game.Step();
        return $"{gift}, touches {touched.GoodsId} at the Great Lamp";
    }

    /// <summary>Often enough for the next level.</summary>
    public string Exp()
    {
        int exp = LevelUtils.GetLevelConfig(game.Island.CurrentSceneId, game.Island.CurrentLevel)?.Exp ?? 1;
        game.Given.Exp(exp);
        return $"gets {exp} experience";
    }

    private string Resource()
    {
        var type = random.Pick(
            ResourceType.Gold,
            ResourceType.Diamond,
            ResourceType.Diamond,
            ResourceType.Power,
            ResourceType.Power,
            ResourceType.Key
        );
        int amount = type == ResourceType.Key ? 150 : random.Pick(0, 0, 1, 60, 3000);
        game.Given.Has(type, amount);
        return $"has {amount} {type}";
    }
}
