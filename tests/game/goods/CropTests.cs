/*
 * Tests a field that ripens with time, gives its crop and then grows again. PutGrowing places one
 * with a chosen time left. The field is ripe when it holds drops, and LooksRipe checks that its
 * picture agrees. A harvest is counted, and the next growth begins, only when the last drop has
 * left the field. Restarts with a shifted clock check that neither a closed game nor a clock set
 * back counts it twice.
 */
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests.Game.Goods;

public sealed class CropTests : BeachTests
{
    private const int OatField = 1111003;
    private static readonly Cell _place = new(-5, -2);

    /// <summary>Crops ripen only once orders are unlocked.</summary>
    public CropTests() => Options = new() { Saved = state => state.UnlockFuncs[(int)UiBlockType.OrderUi] = true };

    /// <summary>
    /// The field needs 90 seconds, so with 4 left it was started 86 seconds ago. Without drops it
    /// begins unripe, and with 0 left it is due at once.
    /// </summary>
    private GoodsEntity PutGrowing(int left) =>
        Beach.Given.Item(
            OatField,
            _place,
            field =>
            {
                field.DropItems = null;
                field.SetIntProperty(GoodsPropertyType.MaturityTime, 90);
                field.SetLongProperty(GoodsPropertyType.MaturityStartTimes, ServerClock.Now + left - 90);
            }
        );

    /// <summary>
    /// The sprite under the field's own resource path is the ripe one, and a growing field shows
    /// another.
    /// </summary>
    private bool LooksRipe(GoodsEntity field) =>
        Beach.PictureOf(field).GetComponent<SpriteRenderer>()!.Sprite
        == GameLoop.Current.Assets.Load<Sprite>(GoodsUtils.GetGoodsResourcesPath(OatField)).Get<Sprite>();

    [Theory]
    [InlineData(0, true)] // while nobody looked
    [InlineData(4, false)]
    public void A_crop_ripens_when_its_time_has_come(int left, bool isRipe)
    {
        var field = PutGrowing(left);
        Assert.Equal((isRipe, isRipe), (field.HasDrops(), LooksRipe(field)));
        Beach.Seconds(4);
        Assert.Equal((true, true), (field.HasDrops(), LooksRipe(field)));
        Assert.Equal(["GoodsShowDropPopup"], Beach.Popups);
    }

    [Fact]
    public void Before_anybody_orders_dishes_nothing_ripens()
    {
        var locks = Beach.Module<UiBlockingModule>();
        // Takes back what the constructor unlocked, so that a field which is already due stays
        // unripe.
        locks.ChangeLockState(UiBlockType.OrderUi, false);
        var field = PutGrowing(0);
        Beach.Tap(field);
        Beach.Seconds(1);
        Assert.False(field.HasDrops());
        Assert.Empty(Beach.Popups);

        locks.ChangeLockState(UiBlockType.OrderUi, true);
        // No time passes in between: unlocking alone makes the overdue field ripen.
        Assert.True(field.HasDrops());
    }

    [Fact]
    public void A_harvest_counts_when_all_of_it_has_found_room()
    {
        var field = Beach.Given.Item(OatField, _place, field => field.DropItems = new([1121001, 1121001]));
        // The given cell stays free, so just one of the two crops finds room and the harvest is
        // not yet counted.
        Beach.Given.FullBoard(new Cell(-5, 0));
        Beach.Tap(field);
        Beach.Seconds(1);
        Assert.Equal((1, 0), (field.DropItems!.GetDropCount(), field.GetIntProperty(GoodsPropertyType.HarvestTimes)));

        Beach.Goods.RemoveSingleGoods(Beach.At(new(-5, 0))!, isDirect: true);
        Beach.Tap("GoodsShowDropPopup/PanelBG");
        Beach.Seconds(1);
        Assert.Equal((false, 1, false), (field.HasDrops(), field.GetIntProperty(GoodsPropertyType.HarvestTimes), LooksRipe(field)));
        // The new growth starts at the harvest, with 5 seconds of tolerance for the time since the
        // tap.
        Assert.Equal(ServerClock.Now, field.GetLongProperty(GoodsPropertyType.MaturityStartTimes), 5d);
    }

    [Theory]
    [InlineData(0)] // it ripened in play
    [InlineData(2)] // or while the game was closed
    public void A_harvest_counts_once_although_the_clock_was_set_back(int minutesAway)
    {
        PutGrowing(1);
        if (minutesAway > 0)
            Beach.Restart(TimeSpan.FromMinutes(minutesAway));
        Beach.Seconds(3);
        // The field is ripe by now, and its start then lies almost an hour in the future.
        Beach.Restart(TimeSpan.FromHours(-1));
        Beach.Tap("GoodsShowDropPopup/PanelBG");
        Beach.Seconds(2);
        // The restart has loaded the board anew, so the field is looked up again.
        var field = Beach.At(_place)!;
        Assert.Equal((false, 1), (field.HasDrops(), field.GetIntProperty(GoodsPropertyType.HarvestTimes)));
        // About 90 seconds show that growth started from the new clock and did not keep the old
        // start.
        Assert.InRange(field.GetLeftTime(), 60, 120);
        Beach.Goods.CropRipingCollection(field);
        Assert.Equal(1, field.GetIntProperty(GoodsPropertyType.HarvestTimes));
    }

    [Fact]
    public void Looking_at_a_crop_names_its_yield_and_draws_none()
    {
        var field = PutGrowing(60);
        ulong chance = RandomUtils.GetRandSeed();
        Beach.Tap(field);
        Beach.Seconds(1);
        Assert.Equal(GoodsUtils.GetGoodsName(1121001), Beach.Find("CropHarvestingPopup/PanelBG/TextCropName")!.GetComponent<Text>()!.Value);
        // An unchanged seed means that naming the yield used no random number, so looking cannot
        // alter later draws.
        Assert.Equal(chance, RandomUtils.GetRandSeed());

        field.SetIntProperty(GoodsPropertyType.MaturityTime, 0); // a video was long enough
        Beach.Seconds(2);
        Assert.Equal(["GoodsShowDropPopup"], Beach.Popups);
    }
}
