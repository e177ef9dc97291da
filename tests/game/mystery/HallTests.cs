using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Game.Entities;
using Hotfix.Game.UI.Mystery;
using Platform;
using static Tests.GoodsIds;

namespace Tests.Game.Mystery;

public sealed class HallTests
{
    private const string Reward = "RewardShowDropPopup/PanelBG";

    [Fact]
    public void New_treasures_open_and_raise_the_hall_which_produces_also_while_the_player_is_away()
    {
        using var game = new WholeGame(Murmur.Reachable);
        game.TravelTo(2);
        game.Tap(Hall(game));
        game.Until(() => game.Reads("Every new Star Globe"));
        game.Goods.RemoveGoods([StarGlobe]);
        game.Tap(Hall(game));
        game.Until(() => game.Reads(LocalizationUtils.GetLocalizedText("ID_EXHIBITION_NO_GOODS", "Star Globe")));

        game.MergeThree(Murmur.StarClock);
        game.RestartOnMurmur();
        int gold = game.Player.Gold;
        game.Tap(Reward);
        Assert.Equal((2, 5, gold + 50), (game.ItemsOf(Murmur.MoonShoot).Count, game.Island.CurrentTicketLow, game.Player.Gold));

        game.MergeThree(Murmur.StarClock);
        game.Until(() => game.IsShown("LevelUpPopup"));
        game.CloseWindows();
        Assert.False(game.IsShown(Reward));
        game.Tap(Hall(game));
        Assert.Equal(["Level 2/5", "-15 min"], game.TextsOf("ExhibitionProductDialog/ImageExp").Take(2));
        game.Tap("ButtonTips");
        Assert.Contains("Star Globe", game.TextOf("ExhibitionHelpLevelUpDialog/TextMergeTips"));

        game.RestartOnMurmur(away: TimeSpan.FromHours(3));
        game.Tap(Hall(game));
        Assert.Equal((5, 11), (game.ItemsOf(Murmur.MoonShoot).Count, game.Island.CurrentTicketLow));
        Assert.Equal(9900, Hall(game).GetIntProperty(GoodsPropertyType.ExhibitionRecvInterval));
    }

    [Fact]
    public void Two_treasures_of_one_merge_announce_a_level_each_one_after_the_other()
    {
        using var game = new WholeGame(Murmur.Reachable);
        OpenHall(game);
        game.MergeFive(Murmur.StarClock);
        game.Until(() => game.IsShown("LevelUpPopup"));
        var first = Assert.Single(game.FindAll("LevelUpPopup"));
        game.Until(() => game.FindAll("LevelUpPopup").Any(sign => sign != first));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Goods_without_room_wait_and_the_resources_are_paid_once(bool byPopup)
    {
        using var game = new WholeGame(Murmur.Reachable);
        var hall = OpenHall(game);
        game.Goods.FindNearBySpace(hall.Location, 1000, out var free);
        var fillers = game.Given.Items(StarGlobe, free.Skip(1));

        Collect();
        Assert.Equal((1, 5), (game.ItemsOf(Murmur.MoonShoot).Count, game.Island.CurrentTicketLow));
        Assert.Equal(0, ExhibitionHallUtils.GetEndTime(hall));
        game.Goods.RemoveSingleGoods(fillers[0], isDirect: true);
        Collect();
        Assert.Equal((2, 5), (game.ItemsOf(Murmur.MoonShoot).Count, game.Island.CurrentTicketLow));
        Assert.False(game.IsShown(Reward));

        void Collect()
        {
            if (byPopup)
                game.Tap(Reward);
            else
                game.Tap(hall);
            game.Seconds(1);
        }
    }

    [Fact]
    public void The_wait_ends_by_a_video_by_diamonds_or_by_the_clock()
    {
        using var game = new WholeGame(Murmur.Reachable.WithFunction(FunctionIdDef.CoinShopBuyEnable, 0));
        var hall = OpenHall(game);
        game.Tap(Reward);
        long end = ExhibitionHallUtils.GetEndTime(hall);
        game.Choice.Video = VideoChoice.Watch;
        game.Tap(hall);
        game.DoubleTap("ButtonAdvance");
        game.Until(() => !game.IsOpen<ExhibitionProductDialog>());
        Assert.Equal(end - 3600, ExhibitionHallUtils.GetEndTime(hall));

        game.Given.Has(ResourceType.Diamond, 1);
        game.Tap(hall);
        game.Tap("ButtonReward");
        Assert.False(ExhibitionHallUtils.HasReward(hall));
        game.CloseWindows();
        game.Given.Has(ResourceType.Diamond, 500);
        game.Tap(hall);
        int price = int.Parse(game.TextOf("ButtonReward/TextValue"));
        game.Tap("ButtonReward");
        Assert.Equal(500 - price, game.Player.Diamond);

        game.Tap(Reward);
        game.Tap(hall);
        game.Until(game.IsOpen<ExhibitionProductDialog>);
        game.Skip(TimeSpan.FromHours(3));
        Assert.Empty(game.Windows);
        game.Until(() => game.IsShown(Reward));
    }

    [Fact]
    public void A_duration_is_named_by_its_largest_unit()
    {
        using var game = new WholeGame(Murmur.Reachable);
        (long Seconds, string Unit, int Count)[] cases =
        [
            (86400, "DAY", 1),
            (86399, "HOUR", 23),
            (3600, "HOUR", 1),
            (3599, "Min", 59),
            (59, "SECOND", 59),
        ];
        foreach (var (seconds, unit, count) in cases)
            Assert.Equal(LocalizationUtils.GetLocalizedText($"ID_EXHIBITION_{unit}", count), ExhibitionProductDialog.FormatString(seconds));
    }

    private static GoodsEntity Hall(WholeGame game) => game.ItemsOf(StarHall).Single();

    private static GoodsEntity OpenHall(WholeGame game)
    {
        game.Given.OnMurmurIsle();
        game.Goods.ActiveOrLevelUp(Hall(game));
        game.Seconds(1);
        return Hall(game);
    }
}
