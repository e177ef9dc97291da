using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;
using Tests.Game.Activities;
using Tests.Game.Mystery;
using Tests.Game.Orders;

namespace Tests.Game.Player;

/// <summary>Each dot lights while something waits behind it. The mail's dot is tested with the mailbox, those of titles with the titles.</summary>
public sealed class RedDotTests
{
    private static int Dot(WholeGame game, string badgeId)
    {
        game.Seconds(.3);
        return game.Module<BadgeModule>().GetValue(badgeId);
    }

    [Fact]
    public void Orders_and_almanacs()
    {
        using var game = new WholeGame(Kitchen.AtLevel(8));
        var order = game.WithTartOrdered();
        Assert.Equal((1, 0), (Dot(game, BadgeIdDef.HomeOrderButton), Dot(game, BadgeIdDef.HeroWindow)));
        game.Module<ExpBookModule>().AddExpBook(GoodsIds.Almanac, 1);
        game.Restart();
        Assert.Equal((1, 1), (Dot(game, BadgeIdDef.HomeOrderButton), Dot(game, BadgeIdDef.HeroWindow)));
        Assert.True(game.IsShown("BadgeParent/Badge"));
        game.SavePicture("settings/dots");

        game.Orders().Cooking(order.Id);
        game.Module<ExpBookModule>().AddHeroExp(GoodsIds.Tansy, GoodsIds.Almanac, isLongPress: false);
        Assert.Equal((0, 0), (Dot(game, BadgeIdDef.HomeOrderButton), Dot(game, BadgeIdDef.HeroWindow)));
    }

    [Fact]
    public void The_album()
    {
        using var game = new WholeGame(Kitchen.AtLevel(8));
        int waiting = Dot(game, BadgeIdDef.HomePhotoAlbumButton);
        game.Given.Item(GoodsIds.GardenShed);
        Assert.True(Dot(game, BadgeIdDef.HomePhotoAlbumButton) > waiting);
        var album = game.Module<PhotoAlbumModule>();
        foreach (int goodsId in album.GetGoodsStateBySceneId(SceneDef.MainSceneId).Keys)
            album.SetState(goodsId, (int)PhotoAlbumModule.State.Received);
        Assert.Equal(0, Dot(game, BadgeIdDef.HomePhotoAlbumButton));
    }

    [Fact]
    public void Free_gifts_and_videos()
    {
        using var game = new WholeGame(Kitchen.AtLevel(2) with { Start = new(2026, 5, 6, 6, 0, 0, TimeSpan.Zero) });
        Assert.Equal(0, Dot(game, BadgeIdDef.HomeAdPowerIcon));
        game.Restart(saved: state => state.Scene.Level = 8);
        Assert.Equal((1, 1), (Dot(game, BadgeIdDef.HomeAdPowerIcon), Dot(game, BadgeIdDef.HomeActionButton)));

        game.Tap("ResourcesPower/PanelAdd");
        game.Tap("GiftContent/ReceiveButton");
        game.Tap("ScratcherContent/ReceiveButton");
        game.Tap("ScratcherWindow/Normal");
        game.Tap("ScratcherWindow/ButtonClose");
        game.Tap("AdvertiseContent/BuyButton");
        game.Seconds(2);
        Assert.Equal((0, 0), (Dot(game, BadgeIdDef.HomeAdPowerIcon), Dot(game, BadgeIdDef.HomeActionButton)));
        game.Given.WindowsClosed();
        game.Skip(TimeSpan.FromHours(1));
        Assert.Equal(1, Dot(game, BadgeIdDef.HomeAdPowerIcon));

        Assert.True(Dot(game, BadgeIdDef.HomeShopButton) > 0);
        var shop = game.Module<ShopModule>();
        foreach (var (id, _) in shop.MainShopItemDic[SceneDef.MainSceneId].Where(offer => offer.Value.IsGiftWaiting).ToList())
            shop.Purchase(id, default, 0, isExchange: false);
        Assert.Equal(0, Dot(game, BadgeIdDef.HomeShopButton));
    }

    [Fact]
    public void What_waits_on_the_other_island()
    {
        using var game = new WholeGame(Murmur.Reachable);
        string there = BadgeUtils.CombineBadgeId(BadgeIdDef.GotoListItem, SceneDef.MysterySceneId);
        int before = Dot(game, there);
        game.Goods.DropGoods(Given.Row[0], new([GoodsIds.MoonBulb]), null);
        Assert.Equal(before + 1, Dot(game, there));
        Assert.True(game.IsShown("ButtonGoTo/Badge"));
        game.Given.OnMurmurIsle();
        Assert.Equal(0, Dot(game, there));
        var tabs = game.Module<BadgeModule>().Tree.RequireNode(BadgeIdDef.ShopWindowTab).GetChildren();
        Assert.NotEmpty(tabs);
        Assert.All(tabs, tab => Assert.StartsWith("ShopWindowTab_2_", tab.GetID()));
    }

    [Fact]
    public void A_festival_prize()
    {
        using var game = new WholeGame(FestivalPlay.With(FestivalPlay.Fund, level: 4));
        game.LevelUp();
        game.Seconds(2);
        var festivals = game.Module<ActivityModule>();
        int before = Dot(game, "ActivityWindow_61");
        festivals.AddActivity(festivals.ActDic[61], 500);
        game.Seconds(2);
        game.Restart();
        Assert.Equal((0, 1), (before, Dot(game, "ActivityWindow_61")));
        game.Module<ActivityModule>().GetAward(61);
        Assert.Equal(0, Dot(game, "ActivityWindow_61"));
    }
}
