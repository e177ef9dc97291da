using System.Numerics;
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine.Base.Components;
using Hotfix.Engine.Views;
using Hotfix.Game.Common.EventContexts;
using Hotfix.Game.Scenes.Board;
using Hotfix.Game.UI.Home;
using Tests.Framework;

namespace Tests.Game.Home;

public sealed class FlightTests
{
    private const int Brick = 1101001,
        Coin = 1181001;

    private static int FlyItems(WholeGame game) => game.Find("HomeLayer/SafeArea")!.Transform.ChildCount - 3; // minus the page, the mask and the console button

    [Fact]
    public void Gains_fly_from_their_item_and_are_heard_when_they_arrive()
    {
        using var game = new WholeGame(new() { Level = 5 });
        var coin = game.Given.LooseItem(Coin, new(-6, -2));
        var effect = new ResourceAddEventContext(300);
        effect.ResourceAddContexts.Add(new(coin.EntityId, [new(ResourceType.Gold, 3), new(ResourceType.CastleExp, 3)]));
        GameEvents.Dispatch(EventIdDef.ResourceAddEffect, effect);
        game.Seconds(.4);
        var flying = new List<Particles>();
        game.Find("HomeLayer/SafeArea")!.GetComponentsInChildren(flying);
        Assert.Equal([3], flying.Select(particles => particles.Count).Where(count => count > 0));
        int heard = game.World.Sound.Voices.Count;
        game.Seconds(1.2);
        Assert.Equal(heard + 1, game.World.Sound.Voices.Count);
        Assert.Equal(0, flying.Sum(particles => particles.Count));
    }

    [Fact]
    public void Many_flights_at_once_make_more_items_which_stay()
    {
        using var game = new WholeGame(new() { Level = 5 });
        Assert.Equal(10, FlyItems(game));
        var effect = new UIPlayEffectEventContext(Vector3.Zero, 0);
        for (int i = 0; i < 11; i++)
            effect.ResourcesContexts.Add(new(ResourceType.Exp, 1));
        GameEvents.Dispatch(EventIdDef.UIPlayEffect, effect);
        game.Seconds(1);
        GameEvents.Dispatch(EventIdDef.UIPlayEffect, effect);
        game.Seconds(1);
        Assert.Equal(11, FlyItems(game));
    }

    [Fact]
    public void An_item_that_is_gone_lets_nothing_fly()
    {
        using var game = new WholeGame(new() { Level = 5 });
        using var log = new LogRecorder();
        var coin = game.Given.LooseItem(Coin, new(-6, -2));
        var effect = new ResourceAddEventContext(0);
        effect.ResourceAddContexts.Add(new(coin.EntityId, [new(ResourceType.Gold, 3)]));
        effect.ResourceAddContexts.Add(new(ulong.MaxValue, [new(ResourceType.Gold, 3)]));
        GameEvents.Dispatch(EventIdDef.ResourceAddEffect, effect);
        Assert.Contains("Warning View: PlayResourcesAddAnimation Try get entity:18446744073709551615, entity is not exist", log.Lines);
    }

    [Theory]
    [InlineData(GoodsTypeDef.ExpBook, .8)]
    [InlineData(GoodsTypeDef.MaintainItem, .6)]
    public void What_is_collected_arrives_in_time(GoodsTypeDef type, double seconds)
    {
        using var game = new WholeGame(new() { Level = 5 });
        var events = new EventRecorder();
        var item = game.Given.LooseItem(Brick, new(-6, -2));
        item.SetIntProperty(Hotfix.Common.Constant.EntityDef.GoodsPropertyType.GoodType, (int)type);
        GameEvents.Dispatch(EventIdDef.RawFlyItemToUI, item);
        game.Seconds(seconds - .05);
        Assert.Empty(events.Of<object>(EventIdDef.RawFlyItemToUIComplete));
        game.Seconds(.1);
        Assert.Equal([type], events.Of<GoodsTypeDef>(EventIdDef.RawFlyItemToUIComplete));
    }

    [Fact]
    public void A_flight_that_is_broken_off_arrives_nowhere()
    {
        using var game = new WholeGame(new() { Level = 5 });
        var events = new EventRecorder();
        var icon = game.Await(View.CreateTopView<RawMaterialFlyItem>(default, context: GoodsUtils.GetGoodsResourcesPath(Brick)))!;
        icon.DoArcMove(default, new(100, 100, 0));
        game.Seconds(.5);
        icon.Recycle();
        game.Seconds(1);
        Assert.Empty(events.Of<object>(EventIdDef.MaterialCollectComplete));
    }

    [Fact]
    public void Six_goods_at_most_leave_for_another_island_and_all_of_them_arrive()
    {
        using var game = new WholeGame(new() { Level = 5 });
        var events = new EventRecorder();
        GameEvents.Dispatch(EventIdDef.DropOtherSceneData, new DropOtherSceneDataContext(Enumerable.Repeat(Brick, 8), new(-6, -2)));
        game.Seconds(3, step: .1f); // a slow machine
        Assert.Equal(6, events.Count(e => e.Id == (int)EventIdDef.DropOtherSceneDataFinish));
        Assert.Single(events.Of<View>(EventIdDef.UIRecyclePanel).OfType<RawFlyItemMulti>());
    }
}
