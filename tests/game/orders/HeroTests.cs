using Game.Common;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Orders;

namespace Tests.Game.Orders;

public sealed class HeroTests
{
    /// <summary>Gives Tansy and Pottle 15 points, the others 10.</summary>
    private const int Leaflet = 1185001,
        Tome = 1185004;

    private const string Book = "HeroUpgradePanel/Content/ImageBG";

    [Fact]
    public void Almanacs_raise_Tansy_by_tap_and_by_hold_and_nothing_is_lost_at_a_restart()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        game.WithTansy();
        game.Tap(game.Given.Item(Leaflet, Given.Row[0]));
        game.Seconds(3);
        game.Given.WindowsClosed();
        Assert.Equal(1, Books(game, Leaflet));
        game.Module<ExpBookModule>().AddExpBook(Leaflet, 9);
        OpenAlmanacs(game);
        game.Tap(Book);
        game.SavePicture("heroes-almanacs");
        Assert.Equal("15/30", game.TextOf("HeroExpSlider/TextValue"));
        game.Tap(Book);
        game.Seconds(1.5);
        game.SavePicture("heroes-level-up");
        Assert.Equal(["30", "+6"], game.TextsOf("UpgradeDialog/Plant"));
        game.Tap("UpgradeDialog/CloseButton");

        // The third book reaches level 3, which ends the hold; its release reads no further one.
        var events = new EventRecorder();
        game.Hold(Book, 3);
        Assert.Equal(5, Books(game, Leaflet));
        Assert.Single(events, e => e.Id == (int)EventIdDef.HeroExpBookChange);

        game.Restart();
        Assert.Equal((3, 10, 5), (game.State.Tansy().Level, game.State.Tansy().Exp, Books(game, Leaflet)));
        var plant = game.Heroes().GetPropertyCount(NpcPropertyType.Plant)!;
        Assert.Equal((1, 42, 50, 20), (plant.Level, plant.Exp, plant.NextLevelExp, plant.HeroAttribute.AttributeUp));
        Assert.Equal(20, game.Heroes().GetAttributeCount(NpcAttributeType.Plant)!.AttributeUp);

        // With the planting bonus, a berry bush regrows two percent faster than its usual four minutes.
        var bush = game.Given.Item(1112003, Given.Row[4]);
        game.Skip(241);
        game.Seconds(2);
        game.Given.WindowsClosed();
        game.Tap(bush);
        Assert.Equal(235, bush.GetIntProperty(GoodsPropertyType.MaturityTime));
    }

    [Fact]
    public void A_hold_that_reaches_the_top_level_is_reported_and_the_next_tap_is_its_own()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        game.WithTansy();
        game.BringHome(GoodsIds.Pottle, Given.Row[0]);
        game.Restart(saved: state => (state.Tansy().Level, state.Tansy().Exp, state.Scene.ExpBooks[Tome]) = (19, 1500, 5));
        OpenAlmanacs(game);
        var events = new EventRecorder();
        game.Hold(Book, 2);
        Assert.Single(events, e => e.Id == (int)EventIdDef.HeroExpBookChange);
        game.Tap("UpgradeDialog/CloseButton");
        game.Tap(Book);
        Assert.Equal((20, 3), (game.State.Tansy().Level, Books(game, Tome)));

        game.Module<ExpBookModule>().AddHeroExp(GoodsIds.Pottle, Tome, isLongPress: false);
        Assert.Equal(2, Books(game, Tome));
    }

    [Fact]
    public void A_hold_stops_at_the_last_almanac_and_does_not_go_on_with_the_next_kind()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        game.WithTansy();
        game.Restart(saved: state => (state.Tansy().Level, state.Scene.ExpBooks[Leaflet], state.Scene.ExpBooks[Tome]) = (10, 2, 2));
        OpenAlmanacs(game);
        game.Hold(game.PointOf(game.FindAll(Book).MinBy(book => book.Transform.Position.X)!), 3);
        Assert.Equal((0, 2, 30), (Books(game, Leaflet), Books(game, Tome), game.State.Tansy().Exp));
        Assert.Single(game.FindAll(Book));
    }

    [Fact]
    public void Cooking_skill_shortens_cooking_and_its_promised_slot_really_comes()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        var order = game.WithTartOrdered();
        game.BringHome(GoodsIds.Pottle, Given.Row[0]);
        game.BringHome(1175004, Given.Row[4]);
        Assert.Equal(3, game.Orders().GetCurrentOrderNumber());

        // Pottle at the top level: 30 + 19 * 6 points, and 15 of Fenn's, are level 4.
        game.Heroes().TryGetHeroEntity(GoodsIds.Pottle)!.AddExp(1_000_000);
        game.BringHome(1173004, Given.Row[5]);
        Assert.Equal(4, game.Orders().GetCurrentOrderNumber());
        game.BringHome(1174004, Given.Row[1]);
        Assert.Equal(4, game.Orders().GetCurrentOrderNumber());
        game.Orders().Cooking(order.Id);
        Assert.Equal(166, order.Interval);
        game.Orders().SetCurrentSelectOrder(order.Id);
        game.Tap("ButtonFood");
        game.Seconds(1);
        game.SavePicture("orders-bonus");
        Assert.Equal("03:00", game.TextOf("TextOldTime"));
        game.Restart();
        Assert.Equal(166, game.Orders().GetOrderById(order.Id)!.Interval);
    }

    [Theory]
    [InlineData(100, 600, 540)]
    [InlineData(125, 600, 525)]
    [InlineData(50, 30, 28)] // a half goes to the even neighbour
    [InlineData(50, -5, 0)]
    public void A_bonus_shortens_a_wait(int thousandths, int seconds, int left)
    {
        var bonus = new HeroAttributeCount();
        bonus.SetAttribute(NpcAttributeType.Cooking, thousandths);
        Assert.Equal(left, bonus.GetSubTime(seconds));
    }

    [Theory]
    [InlineData(LanguageType.English)]
    [InlineData(LanguageType.German)]
    public void The_window_shows_each_islander_and_explains_the_bonuses(LanguageType language)
    {
        using var game = new WholeGame(Kitchen.AtLevel(5) with { Language = language });
        game.WithTansy();
        game.BringHome(GoodsIds.Pottle, Given.Row[0]);
        game.Tap("ButtonHero");
        game.Seconds(1);
        game.SavePicture($"heroes-{language}");
        Assert.Equal(("30", "35/50"), (game.TextOf("Property/Plant/TextValue"), game.TextOf("FriendCount/TextValue")));
        var cells = game.FindAll("GridNPC/ImageLevel")
            .Select(level => level.Transform.Parent!.Object)
            .OrderBy(cell => cell.Transform.Position.X)
            .ToList();
        game.Tap(cells[2]);
        game.Seconds(.7);
        game.SavePicture($"heroes-locked-{language}");
        Assert.Contains("TipDialog", game.Windows);
        game.Tap(cells[1]);
        Assert.Equal(("0", "30"), (game.TextOf("Property/Plant/TextValue"), game.TextOf("Property/Cooking/TextValue")));
        game.Tap("ButtonDesc");
        game.Tap("CookingCount/Icon");
        game.Seconds(1);
        game.SavePicture($"heroes-tip-{language}");
        Assert.Contains("Pottle", game.TextOf("DescContent/TextName"));
        Assert.Equal(2, game.TextsOf("TipPopup").Count(line => line.Contains("2%")));
        Assert.Equal(2, game.TextsOf("TipPopup").Count(line => line.Contains("4%")));
    }

    private static int Books(WholeGame game, int bookId) => game.Module<ExpBookModule>().GetExpBook(bookId)!.GetBookNum();

    private static void OpenAlmanacs(WholeGame game)
    {
        game.Tap("ButtonHero");
        game.Tap("HeroPanel/ButtonAdd");
        game.Until(game.IsOpen<HeroUpgradePanel>);
        game.Seconds(1);
    }
}
