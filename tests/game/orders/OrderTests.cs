using Game.Common;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Permanent;
using Hotfix.Game.UI.Orders;
using Ostrel.UI;
using Platform;
using XlsxConvert.Auto.ActivityConf;
using XlsxConvert.Auto.OrderConf;

namespace Tests.Game.Orders;

public sealed class OrderTests
{
    private const int TansysWelcome = 12001,
        FestivalId = 61;
    private const string Bubble = "OrderShowPopup/PanelBG";

    [Fact]
    public void Tansy_comes_home_orders_and_gets_her_dish_across_restarts()
    {
        using var game = new WholeGame(Kitchen.AtLevel(3) with { Saved = OnlyTheWelcomeIsLeft });
        game.Given.EmptyBoard();
        var keepsakes = game.Given.Items(GoodsIds.Tansy - 1, Given.Row[1], Given.Row[2], Given.Row[4]);
        game.Seconds(3);
        game.Given.WindowsClosed();
        game.Drag(keepsakes[2], Given.Row[2]);
        game.Seconds(7);
        game.Given.WindowsClosed();
        foreach (var oats in game.Given.Items(GoodsIds.OatSheaf, Given.Row[0], Given.Row[5]))
        {
            game.Seconds(3);
            game.Given.WindowsClosed();
            Assert.Empty(game.Orders().GetAllPlaceOrderIds());
            game.Tap(oats);
        }
        game.Seconds(7); // the strips of the finished and the new task
        game.Given.Has(ResourceType.Diamond, 20);
        var order = game.Orders().GetOrderById(1)!;
        var tansy = Assert.Single(game.ItemsOf(GoodsIds.Tansy));
        Assert.Equal(tansy.EntityId, order.ItemIndex);
        var (recipe, needs) = (order.Recipe, game.Orders().GetLackingMaterial(1).Single());

        game.Restart();
        game.PanTo(tansy.Location);
        game.SavePicture("orders-bubble");
        game.Tap(Bubble);
        game.Tap("ButtonMake");
        game.Seconds(1);
        game.SavePicture("orders-missing");
        Assert.Equal($"{2 * needs.GoodsNumber}", game.TextOf("ButtonBuy/TextNumber"));
        game.Tap("OrderTipsPanel/ButtonBuy");
        game.Until(() => game.IsShown("ButtonFree"));
        Assert.Equal((20 - 2 * needs.GoodsNumber, 0), (game.Player.Diamond, game.Pantry().GetCount(needs.GoodsId)));

        game.Restart();
        Assert.True(game.IsShown("OrderShowPopup/ImageMaking"));
        game.Skip(61);
        game.Until(() => game.IsShown("OrderShowPopup/ImageComplete"));
        game.Tap(tansy);
        game.Tap("ButtonComplete1");
        game.Restart();
        Assert.False(game.IsShown(Bubble));
        int before = game.Items.Count;
        game.Tap(Assert.Single(game.ItemsOf(recipe)));
        game.Seconds(2);
        Assert.Empty(game.ItemsOf(recipe));
        Assert.True(game.Items.Count > before);
    }

    [Fact]
    public void An_islander_rests_after_each_dish()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        game.Given.Item(GoodsIds.OatSheaf);
        game.WithTartOrdered();
        game.Orders().Cooking(1);
        game.Skip(300);
        Assert.True(game.Orders().CookingComplete(1, isDirect: true, 1));
        game.Seconds(55, .25f);
        Assert.Empty(game.Orders().GetAllPlaceOrderIds());
        game.Until(() => game.Orders().GetAllPlaceOrderIds().Count == 1, 11);
    }

    [Fact]
    public void Once_Tansy_is_home_none_of_her_keepsakes_come_out_of_the_fog_or_out_of_an_older_save()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        game.WithTansy();
        game.Given.OpenAreas(102, 103, 104, 105);
        int[] keepsakes = [GoodsIds.GardenGlove, GoodsIds.StrawHat];
        Assert.DoesNotContain(game.Items, item => keepsakes.Contains(item.GoodsId));
        var coins = game.ItemsOf(GoodsIds.CopperPenny + 1);
        game.Restart(saved: state => state.Scene.ItemList.First(item => item.Id == GoodsIds.CopperPenny + 1).Id = GoodsIds.GardenGlove);
        Assert.Equal(coins.Count, game.ItemsOf(GoodsIds.CopperPenny + 1).Count);
    }

    [Fact]
    public void Tansys_garden_waits_for_her()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        game.Given.OpenAreas(102, 103, 104, 105);
        game.Restart();
        Assert.Equal(AreaState.Locked, game.Module<AreaModule>().GetArea(106)!.State);
        game.WithTansy();
        Assert.Equal(AreaState.Unactivated, game.Module<AreaModule>().GetArea(106)!.State);
        Assert.Equal(GoodsIds.Pottle, game.Module<NpcModule>().SearchCurrentMergeCharacter());
    }

    [Fact]
    public void The_time_left_is_paid_once_and_a_video_doubles_the_dish()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        game.WithTartOrdered();
        game.Given.Has(ResourceType.Diamond, 10);
        game.Tap("ButtonFood");
        game.Seconds(1);
        game.SavePicture("orders-page");
        Assert.All(GapsBetweenRewards(game), gap => Assert.Equal(8, gap, .5));
        var make = game.PointOf("ButtonMake");
        game.DoubleTap("ButtonMake");
        game.Seconds(.45);
        Assert.False(game.IsShown("ButtonMake"));
        game.SavePicture("orders-flying");
        game.Until(() => game.IsShown("ButtonSpeed"));
        game.Hold(make, .1); // whoever presses once more means "Make"
        Assert.Equal((10, OrderState.Making), (game.Player.Diamond, game.Orders().GetOrderState(1)));

        game.Given.Has(ResourceType.Diamond, 2);
        game.Tap("ButtonSpeed");
        game.SavePicture("orders-cooking");
        Assert.Contains("4/<color=#ffffff>4</color>", game.TextsOf("MaterialContentStatic")); // used materials are not shown as missing
        Assert.Equal(
            ("3", 2, OrderState.Making),
            (game.TextOf("ButtonSpeed/TextPay"), game.Player.Diamond, game.Orders().GetOrderState(1))
        );
        game.Given.Has(ResourceType.Diamond, 10);
        game.Tap("ButtonSpeed");
        Assert.Equal(7, game.Player.Diamond);

        game.Choice.Video = VideoChoice.Skip;
        game.Tap("ButtonCompleteAd");
        game.Seconds(1);
        game.SavePicture("orders-done");
        Assert.Empty(game.ItemsOf(Kitchen.BerryTart));
        game.Choice.Video = VideoChoice.Watch;
        game.Tap("ButtonCompleteAd");
        game.Until(() => !game.IsOpen<TheOrderPanel>());
        Assert.Equal(2, game.ItemsOf(Kitchen.BerryTart).Count);
    }

    [Fact]
    public void The_end_of_cooking_is_announced_although_the_islander_is_refreshed_just_then()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        var order = game.WithTartOrdered();
        game.Orders().Cooking(1);
        order.Interval = 3;
        game.Until(() => order.TimeLeft <= 0);
        var events = new EventRecorder();
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, order.ItemIndex);
        game.Seconds(2);
        Assert.Single(events, e => e.Id == (int)EventIdDef.OrderStateChanged);
    }

    [Fact]
    public void A_dish_that_is_done_while_the_island_loads_is_shown()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        game.Orders().Cooking(game.WithTartOrdered().Id);
        game.Options = game.Options with { PressesPlay = false };
        game.Restart();
        GameEvents.Dispatcher.AddEventListener(
            e =>
            {
                if (
                    e.GetContext() is LoadingContext { Type: LoadingType.Goods }
                    && game.Orders().GetOrderById(1) is { TimeLeft: > 1 } order
                )
                    order.Interval -= (int)order.TimeLeft - 1;
            },
            (int)EventIdDef.UILoadingChange
        );
        game.FrameLength = 1.2f; // a slow computer
        game.Play();
        Assert.True(game.IsShown("OrderShowPopup/ImageComplete"));
    }

    [Fact]
    public void A_dish_waits_for_room_and_later_needs_no_window()
    {
        using var game = new WholeGame(Kitchen.AtLevel(9));
        var order = game.WithTartOrdered();
        game.Orders().Cooking(1);
        game.Given.FullBoard();
        game.Skip(order.TimeLeft + 2);
        game.Given.WindowsClosed();
        game.Tap(Given.Row[2]);
        Assert.Equal(OrderState.Complete, game.Orders().GetOrderState(1));

        game.Goods.RemoveSingleGoods(game.At(Given.Row[0])!, isDirect: true);
        game.Tap(Given.Row[2]);
        game.Seconds(2);
        Assert.Equal(Kitchen.BerryTart, game.At(Given.Row[0])!.GoodsId);
        Assert.False(game.IsOpen<TheOrderPanel>() || game.IsShown(Bubble));
    }

    [Fact]
    public void Missing_materials_come_for_a_video_also_after_one_that_failed()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        game.WithTartOrdered(hasMaterials: false);
        game.Given.Has(ResourceType.Diamond, 0);
        Assert.False(game.Pantry().BuyMaterial(game.Orders().GetLackingMaterial(1)));
        game.Tap(Bubble);
        game.Tap("ButtonMake");
        game.Choice.Video = VideoChoice.Skip;
        game.Tap("ButtonAdvance");
        game.Seconds(1);
        Assert.Equal(0, game.Pantry().GetCount());
        game.Choice.Video = VideoChoice.Watch;
        game.Tap("ButtonAdvance");
        game.Until(() => game.Orders().GetOrderState(1) == OrderState.Making);
        Assert.Equal((0, 1), (game.Pantry().GetCount(), game.Player.PlayAdCount));
    }

    [Theory]
    [InlineData(5, "ButtonComplete1")] // in the window
    [InlineData(9, null)] // on the board
    public void A_dish_counts_once_for_the_order_festival(int level, string? button)
    {
        using var game = InFestival(level, ActivityType.Order);
        game.Orders().Cooking(game.WithTartOrdered().Id);
        game.Skip(181);
        game.Given.WindowsClosed();
        game.Tap(Bubble);
        if (button != null)
        {
            game.Seconds(1);
            game.SavePicture("orders-festival");
            game.Tap(button);
        }
        game.Seconds(3);
        Assert.Equal(2, game.Module<ActivityModule>().ActDic[FestivalId].CurProgress);
    }

    [Fact]
    public void The_coin_festival_takes_gold_for_materials_and_time()
    {
        using var game = InFestival(5, ActivityType.CurrencyConverter);
        game.WithTartOrdered(hasMaterials: false);
        game.Given.Has(ResourceType.Gold, 1000);
        int diamonds = game.Player.Diamond;
        game.Tap(Bubble);
        game.Tap("ButtonMake");
        game.Tap("OrderTipsPanel/ButtonBuy");
        game.Tap("ButtonSpeed");
        Assert.Equal((1000 - 50 * (10 + 3), diamonds), (game.Player.Gold, game.Player.Diamond));
    }

    [Theory]
    [InlineData(61, false)]
    [InlineData(60, true)]
    public void The_last_minute_is_free(int secondsLeft, bool isFree)
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        var order = game.WithTartOrdered();
        game.Orders().Cooking(1);
        order.Interval = secondsLeft;
        Assert.Equal(isFree, game.Orders().CalcSpeedPayNumber(1) == 0);
        Assert.Equal(isFree, game.Orders().CookingFreeSpeed(1));
        Assert.Equal(isFree, game.Orders().CookingComplete(1, isDirect: true, 1));
    }

    [Fact]
    public void Whoever_pays_for_the_time_left_gets_the_dish_also_after_the_clock_was_set_back()
    {
        using var game = new WholeGame(Kitchen.AtLevel(5));
        game.WithTartOrdered();
        game.Given.Has(ResourceType.Diamond, 500);
        game.Orders().Cooking(1);
        game.World.Time.Advance(TimeSpan.FromHours(-2));
        game.UntilSaved();
        Assert.True(game.Orders().CookingSpeed(1));
        Assert.Equal(OrderState.Complete, game.Orders().GetOrderState(1));
    }

    [Fact]
    public void Each_islander_brings_a_slot_up_to_the_limit_and_all_order_different_dishes()
    {
        using var game = new WholeGame(Kitchen.AtLevel(7) with { Language = LanguageType.German });
        foreach (int material in (int[])[GoodsIds.OatSheaf, GoodsIds.Twig, Kitchen.Berries, Kitchen.OatSack])
            game.Given.Item(material);
        game.WithTansy();
        foreach (var (npcId, cell) in new[] { GoodsIds.Pottle, 1173004, 1174004 }.Zip([Given.Row[0], Given.Row[4], Given.Row[5]]))
            game.BringHome(npcId, cell);
        game.Seconds(6);
        var orders = game.Orders().GetAllOrders().Values.ToList();
        Assert.Equal(3, orders.Count);
        Assert.Equal(
            3,
            orders.Where(order => order.IsPlaced).DistinctBy(order => order.Recipe).DistinctBy(order => order.ItemIndex).Count()
        );

        game.Pantry().AddMaterials(game.Orders().GetLackingMaterial(3));
        game.Tap("ButtonFood"); // opens at the only order that can be made
        game.Tap("ButtonMake");
        game.Seconds(2);
        game.SavePicture("orders-german");
        Assert.Equal(
            [OrderState.NoStart, OrderState.NoStart, OrderState.Making],
            orders.Select(order => game.Orders().GetOrderState(order.Id))
        );

        game.Tap("TheOrderPanel/ButtonClose");
        game.Skip(TimeSpan.FromHours(1));
        game.Tap("ButtonFood");
        game.Until(() => game.IsShown("TargetGoods/ImageComplete")); // the window opens on the finished dish
        game.Tap("TheOrderPanel/ButtonClose");

        // The order of an islander who has left the board must not block its slot.
        ulong gone = orders[0].ItemIndex;
        game.Goods.RemoveSingleGoods(gone, isDirect: true);
        game.Until(() => orders[0].IsPlaced && orders[0].ItemIndex != gone, 6);
    }

    [Theory]
    [InlineData(0, true, "Tansy is always hungry")]
    [InlineData(GoodsIds.Pottle, false, "Nobody is hungry right now")] // his welcome basket is not full
    [InlineData(GoodsIds.Pottle, true, "Everybody is full")]
    public void An_empty_page_says_what_brings_the_next_order(int islander, bool isWelcomed, string text)
    {
        using var game = new WholeGame(
            new()
            {
                Level = 5,
                Tasks = !isWelcomed,
                Saved = isWelcomed ? Given.TasksDone : null,
            }
        );
        if (islander > 0)
            game.BringHome(islander, Given.Row[2]);
        game.Tap("ButtonFood");
        game.Seconds(1);
        game.SavePicture($"orders-none-{text[..5]}");
        Assert.StartsWith(text, game.TextOf("OrderPage/ImageNone/Text"));
    }

    [Fact]
    public void Recipe_book_and_pantry_show_what_there_is()
    {
        var options = Kitchen.AtLevel(5).WithRows<OrderConf_Level_Record>(row => row.Id == 1191002, row => row.Material = "");
        using var game = new WholeGame(options);
        game.Tap("ButtonFood");
        game.Seconds(1);
        game.SavePicture("orders-none");
        Assert.True(game.IsShown("OrderPage/ImageNone"));
        game.Tap("TabsAbility/Pantry");
        game.Until(() => game.IsShown("EmptyContent"));

        game.Tap("TabsAbility/Recipes");
        game.Seconds(1);
        var cells = game.FindAll("TheRecipePage/ItemIcon")
            .OrderBy(cell => cell.Transform.Position.X)
            .Select(cell => cell.Transform.Parent!.Object)
            .ToList();
        Assert.Equal(5, cells.Count);
        game.Tap(cells[3]);
        game.Seconds(1);
        game.SavePicture("orders-recipes");
        Assert.Equal((true, false), (game.IsShown("InfoImage2"), game.IsShown("InfoImage3")));
        game.Tap(cells[1]);
        Assert.Equal((true, false), (game.IsShown("InfoWindow"), game.IsShown("InfoImage1")));
        game.Tap(cells[1]);
        Assert.False(game.IsShown("InfoWindow"));

        game.Pantry().AddMaterials([new(Kitchen.Berries, 1), new(GoodsIds.OatSheaf, 12)]);
        game.Tap("TabsAbility/Pantry");
        game.Seconds(1);
        game.SavePicture("orders-pantry");
        Assert.Equal(["12", "1"], game.TextsOf("MaterialPage"));
    }

    [Fact]
    public void A_level_up_shows_all_its_new_recipes_once()
    {
        using var game = new WholeGame(Kitchen.AtLevel(3));
        game.Module<NpcModule>().AddNewNpc(game.Given.Item(GoodsIds.Tansy).EntityId, GoodsIds.Tansy);
        GameEvents.Dispatch(EventIdDef.SceneLevelChange, (SceneDef.MainSceneId, 5, 3));
        while (!game.Try(game.IsOpen<RecipeUnLockDialog>, .5) && game.Windows.Count > 0)
            game.Given.WindowsClosed();
        game.Until(game.IsOpen<RecipeUnLockDialog>, 10);
        game.Seconds(1.2);
        game.SavePicture("orders-new-recipes");
        Assert.Equal(["Morning Porridge", "Berry Tart", "Toy Boat"], game.TextsOf("RecipeUnLockDialog/Content"));
        game.Tap("RecipeUnLockDialog/ImageBG");
        game.Seconds(3);
        Assert.False(game.IsOpen<RecipeUnLockDialog>());
    }

    [Fact]
    public void The_pantry_keeps_its_limits_and_follows_a_chain_of_crops()
    {
        using var game = new WholeGame();
        var pantry = game.Pantry();
        Assert.False(pantry.AddMaterial(GoodsIds.Tansy, 1));
        pantry.AddMaterials([new(GoodsIds.Twig, 99998), new(GoodsIds.Twig, 5), new(GoodsIds.OatSheaf, 3), new(Kitchen.Berries, 4)]);
        pantry.SubtractionMaterial(GoodsIds.OatSheaf, 4);
        var chain = new Dictionary<int, int> { [GoodsIds.OatSheaf] = Kitchen.Berries, [Kitchen.Berries] = 1123001 };
        GameEvents.Dispatch(EventIdDef.GoodsCropChange, chain);
        game.Restart();
        Assert.Equal(new() { [GoodsIds.Twig] = 99999, [1123001] = 7 }, game.Pantry().GetAllMaterials());
    }

    /// <summary>From the end of one picture to the start of the next.</summary>
    private static IEnumerable<float> GapsBetweenRewards(WholeGame game)
    {
        var pictures = game.FindAll("Tip/RewardContent/ImageIcon")
            .Select(icon => (Middle: game.ScreenPoint(icon, new(.5f)).X, Half: icon.GetComponent<UIImage>()!.VisibleWidth / 2))
            .OrderBy(picture => picture.Middle)
            .ToList();
        Assert.Equal(4, pictures.Count);
        return pictures.Zip(pictures.Skip(1), (left, right) => right.Middle - right.Half - left.Middle - left.Half);
    }

    /// <summary>The Merge Jubilee runs, turned into a festival of another kind.</summary>
    private static WholeGame InFestival(int level, ActivityType type)
    {
        var game = new WholeGame(
            (Kitchen.AtLevel(level) with { Festivals = true })
                .WithRows<ActivityConf_Activity_Record>(row => row.Id != FestivalId, row => row.Switch = 0)
                .WithRows<ActivityConf_Activity_Record>(row => row.Id == FestivalId, row => row.Type = (int)type)
        );
        game.Module<ActivityModule>().CreatNextActivityNovice(level);
        return game;
    }

    private static void OnlyTheWelcomeIsLeft(Clientproto.SetData state)
    {
        Given.TasksDone(state);
        state.Scene.MainTask.Tasks.Remove(TansysWelcome);
    }
}
