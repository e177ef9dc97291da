using Game.Constant;
using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Tests.Game.Core;
using XlsxConvert.Auto.FunctionConf;

namespace Tests.Game.Player;

public sealed class PlayerModuleTests
{
    private static PlayerModule Player => HotfixApp.GetModule<PlayerModule>();

    [Fact]
    public void Gold_and_diamonds_change_at_once_and_are_told_in_time()
    {
        using var game = new TestGame();
        game.Loop.Step();
        var heard = Heard.Of(EventIdDef.ResourcesAddRefresh, EventIdDef.ResourcesSubRefresh);
        Player.AddPlayerResources(ResourceType.Gold, 5, 1000, sendEvent: true);
        Player.AddPlayerResources(ResourceType.Gold, 7, 0, sendEvent: true);
        Player.AddPlayerResources(ResourceType.Diamond, int.MaxValue, 0, sendEvent: false);
        Player.AddPlayerResources(ResourceType.Diamond, 1, 0, sendEvent: false);
        Player.AddPlayerResources(ResourceType.Power, 1, 0, sendEvent: true);
        Assert.Equal((12, int.MaxValue), (Player.Gold, Player.Diamond));

        Assert.False(Player.SubtractionPlayerResources(ResourceType.Gold, 13));
        Assert.True(Player.SubtractionPlayerResources(ResourceType.Gold, 12));
        Assert.False(Player.SubtractionPlayerResources(ResourceType.Power, 0));
        game.Loop.Seconds(1.1);
        Assert.Equal(["ResourcesAddRefresh Gold 12 (+7)", "ResourcesSubRefresh Gold 0 (-12)", "ResourcesAddRefresh Gold 5 (+5)"], heard);
    }

    [Fact]
    public void Videos_come_back_with_a_new_day()
    {
        using var game = new TestGame(
            new TestContent().Table(
                new FunctionConf_Func_Record { Id = 59, Val = "5" },
                new FunctionConf_Func_Record { Id = 3, Val = "60" }
            )
        );
        var limits = AdvertisingUtils.AdvertisingDic[AdvertisingType.PowerAd];
        int Left()
        {
            Player.RecoveryAdCount();
            return Player.GetAdCount(limits.CountKey, limits.CountFunctionId);
        }
        Assert.Equal(5, Left());
        Player.PlayRewardAdFinish(limits);
        Assert.Equal(4, Left());
        game.Loop.World.Time.Zone = TimeZoneInfo.CreateCustomTimeZone("an hour behind", TimeSpan.FromHours(-1), "", "");
        game.Now += 2 * 3600; // the player's day goes on
        Assert.Equal(4, Left());
        game.Now += 18 * 3600;
        Assert.Equal(5, Left());
        Player.PlayRewardAdFinish(limits);
        game.Now += 30 * 86400; // the same day of the next month
        Assert.Equal(5, Left());
    }

    [Fact]
    public void Time_without_videos_adds_up()
    {
        using var game = new TestGame();
        Assert.False(Player.HasBuyNoAds(out _));
        Player.AddNoAdsTime(100);
        Player.AddNoAdsTime(50);
        Assert.True(Player.HasBuyNoAds(out long expire));
        Assert.Equal(game.Now + 150, expire);
        game.Now += 150;
        Assert.False(Player.HasBuyNoAds(out _));
        Player.AddNoAdsTime(10);
        Assert.Equal(game.Now + 10, Player.NoAdsExpireTime);
    }

    [Theory]
    [InlineData("Marn", "Marn")]
    [InlineData("The old lamp keeper", "The old lamp")]
    [InlineData("Lamp keeper🪔", "Lamp keeper")]
    [InlineData("   ", null)]
    public void A_name_is_cut_to_what_the_server_takes(string name, string? kept)
    {
        using var game = new WholeGame();
        Assert.Equal(kept != null, game.Await(Player.SetUserName(name)));
        Assert.Equal(kept ?? "", Player.GetUserName());
        game.KillAndRestart();
        Assert.Equal(kept ?? "", Player.GetUserName());
    }

    [Fact]
    public void A_deleted_account_is_not_saved_again()
    {
        using var game = new WholeGame();
        game.Mishaps = _ => new() { Code = WholeGame.Refused };
        Assert.False(game.Await(Player.DeleteAccount()));
        game.Mishaps = null;
        game.UntilSaved();

        Assert.True(game.Await(Player.DeleteAccount()));
        int uploads = game.Uploads;
        game.Seconds(25, step: .1f);
        game.Close();
        Assert.Equal(uploads, game.Uploads);
    }
}
