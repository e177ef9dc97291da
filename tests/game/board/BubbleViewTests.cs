using System.Numerics;
using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using static Tests.GoodsIds;

namespace Tests.Game.Board;

public sealed class BubbleViewTests
{
    private const string Bubble = "Bubble/Bubble";

    [Fact]
    public void Goods_without_room_wait_in_their_bubble_over_a_restart_and_come_out_once()
    {
        using var game = new WholeGame();
        game.Given.EmptyBoard();
        game.Given.FullBoard(Given.Row[0], Given.Row[2]);
        var place = Float(game, Twig, SeaGlass, RopeCoil, CopperPenny, CopperPenny).LocalPosition;
        game.Seconds(1);
        game.SavePicture("bubble");

        game.Tap(Bubble);
        game.Until(() => game.Reads("room"));
        game.Restart();
        var bubble = Assert.Single(game.Module<BubbleModule>().GetAllBubbleData());
        Assert.Equal([RopeCoil, CopperPenny, CopperPenny], bubble.GoodsDrop.GetGoodsDropIds());
        Assert.Equal(place, bubble.LocalPosition);

        game.Given.EmptyBoard();
        game.DoubleTap(Bubble);
        game.Seconds(1);
        Assert.Equal((1, 2), (game.ItemsOf(RopeCoil).Count, game.ItemsOf(CopperPenny).Count));
        Assert.False(game.IsShown(Bubble));
    }

    [Fact]
    public void A_bubble_stays_where_it_is_dragged_but_never_outside_the_map()
    {
        using var game = new WholeGame();
        var bubble = Float(game, Twig);
        var target = new Vector2(400, 500);
        game.Drag(game.PointOf(Bubble), target);
        Assert.True(Vector3.Distance(UILevel.GetLocalPositionByScreenPoint(UILevel.Object, target), bubble.LocalPosition) < 1);

        game.PanTo(new Vector3(-10, -100, 0));
        game.Find("UIObject/Bubble")!.Transform.LocalPosition = UILevel.GetLocalPositionByScreenCenter(UILevel.Object);
        game.Drag(game.PointOf(Bubble), new(600, 1));
        Assert.Equal(-1650 + 130, bubble.LocalPosition.Y);
    }

    /// <summary>Nothing leads to a bubble that was left elsewhere on the island.</summary>
    [Fact]
    public void Bubbles_out_of_view_come_to_the_middle_of_the_next_start_side_by_side()
    {
        using var game = new WholeGame();
        game.Given.OpenAreas(102, 103, 104);
        var inView = Float(game, Twig).LocalPosition;
        game.PanTo(new Vector3(20, 10, 0));
        Float(game, BeaconTower);
        Float(game, TimberFrame);
        game.Restart();
        game.Seconds(2);
        game.SavePicture("bubbles-come");

        Assert.Equal(inView, game.Module<BubbleModule>().GetAllBubbleData().First().LocalPosition);
        Assert.Equal([true, true, true], game.FindAll(Bubble).Select(game.CanTap));
        for (int i = 0; i < 3; i++)
        {
            game.Tap(Bubble);
            game.Seconds(1);
        }
        Assert.Equal((1, 1), (game.ItemsOf(BeaconTower).Count, game.ItemsOf(TimberFrame).Count));
    }

    /// <summary>A player who goes on buying on a full board has many.</summary>
    [Fact]
    public void However_many_bubbles_float_each_can_be_tapped()
    {
        const int Many = 40;
        using var game = new WholeGame();
        game.Given.OpenAreas(102, 103, 104, 105);
        game.Given.EmptyBoard();
        for (int i = 0; i < Many; i++)
            Float(game, Twig);
        for (int i = 0; i < Many; i++)
        {
            game.Tap(Bubble);
            game.Seconds(1);
        }
        Assert.Equal(Many, game.ItemsOf(Twig).Count);
    }

    [Fact]
    public void A_bubble_over_a_window_shows_its_goods_at_its_event_and_opens_only_on_the_board()
    {
        using var game = new WholeGame();
        var bubbles = game.Module<BubbleModule>();
        var events = new EventRecorder();
        ulong id = bubbles.CreateBubbleToUI([BeaconTower], new(2, 1, 0), (int)EventIdDef.UIMaterialAddComplete);
        var icon = game.Find("Bubble/Image1")?.GetComponent<Ostrel.UI.UIImage>();
        Assert.Null(icon?.Sprite);
        GameEvents.Dispatch(EventIdDef.UIMaterialAddComplete, Hotfix.Game.Scenes.Board.BubbleFromPart.Common);
        Assert.NotNull(game.Find("Bubble/Image1")!.GetComponent<Ostrel.UI.UIImage>()!.Sprite);

        game.Tap(Bubble);
        Assert.Equal([id], events.Of<ulong>(EventIdDef.OnUiBubbleClick));
        bubbles.MoveBubbleToScene(id);
        game.Tap(new Vector2(667, 375));
        Assert.Empty(game.ItemsOf(BeaconTower));

        game.Seconds(1.5);
        game.Tap(Bubble);
        Assert.Single(game.ItemsOf(BeaconTower));
    }

    [Fact]
    public void A_recorded_bubble_comes_back_only_under_an_unused_id()
    {
        using var game = new WholeGame();
        var bubbles = game.Module<BubbleModule>();
        var record = new Clientproto.Bubble
        {
            Index = 7,
            Ids = { Twig },
            Nums = { 2 },
        };
        game.ExpectError("index 7 <= 7");
        Assert.Equal((7ul, 0ul), (bubbles.CreateBubbleToScene(record, default), bubbles.CreateBubbleToScene(record, default)));
        Assert.Equal(8ul, bubbles.CreateBubbleToUI(record, default));
        Assert.Equal([Twig, Twig, 0, 0], bubbles.GetBubbleShowGoodsIds(8));
    }

    [Fact]
    public void Goods_won_on_another_island_fly_in_on_arrival()
    {
        using var game = new WholeGame();
        game.Module<BubbleModule>().CreateOtherSceneBubble(SceneDef.MainSceneId, [BeaconTower]);
        game.Restart();
        game.Seconds(1.5);
        game.Tap(Bubble);
        Assert.Single(game.ItemsOf(BeaconTower));
    }

    [Fact]
    public void Goods_for_another_island_take_its_highest_number_unless_a_bubble_there_has_it()
    {
        using var game = new WholeGame();
        var bubbles = game.Module<BubbleModule>();
        void Send() => bubbles.CreateOtherSceneBubble(SceneDef.MysterySceneId, [Twig]);
        IEnumerable<(ulong, int)> Waiting() =>
            bubbles.GetBubbleDataBySceneId(SceneDef.MysterySceneId).Select(bubble => (bubble.BubbleIndex, bubble.GoodsDrop.GetDropCount()));
        Send();
        Send();
        Assert.Equal([(1, 2)], Waiting());
        bubbles.RemoveSceneBubble(SceneDef.MysterySceneId);
        Send();
        Assert.Equal([(1, 1)], Waiting());
        bubbles.GetBubbleDataBySceneId(SceneDef.MysterySceneId).Single().SetOtherSceneFlag(false);
        Send();
        Assert.Equal([(1, 1), (2, 1)], Waiting());
        Assert.Equivalent(((int[])[5, 5, 7], (int[])[2, 1, 1]), BubbleModule.SimplifyDropIds([5, 5, 0, 5, 7]));
    }

    private static BubbleContext Float(WholeGame game, params int[] goodsIds)
    {
        var bubbles = game.Module<BubbleModule>();
        return bubbles.GetBubbleData(bubbles.CreateBubbleToScene(goodsIds, UILevel.GetLocalPositionByScreenCenter(UILevel.Object)))!;
    }
}
