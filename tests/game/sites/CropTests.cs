/*
 * Checks the oat field from growing to harvest on a SiteBoard. Ripeness shows in two places that
 * must agree: the entity has drops, and its picture is the ripe one. Tests set the field's start
 * time and duration instead of waiting for a real crop.
 */
using GameEngine;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;

namespace Tests.Game.Sites;

public sealed class CropTests : IDisposable
{
    private const int OatField = 1111003;
    private static readonly Cell _place = new(-5, -2);

    private readonly SiteBoard _board = new();

    public void Dispose() => _board.Dispose();

    /// <summary>
    /// The start is placed so that start plus 90 falls left seconds from now: with 4 left it lies
    /// 86 seconds back. The drops are cleared, so any that appear later come from ripening. Put
    /// then lets one second pass, so about 3 of the 4 remain when this returns.
    /// </summary>
    private GoodsEntity PutGrowing(int left) =>
        _board.Put(
            OatField,
            _place,
            field =>
            {
                field.DropItems = null;
                field.SetIntProperty(GoodsPropertyType.MaturityTime, 90);
                field.SetLongProperty(GoodsPropertyType.MaturityStartTimes, SiteBoard.Now + left - 90);
            }
        );

    /// <summary>
    /// Compares the sprite shown with the one loaded for the field's own id, which is the ripe
    /// picture.
    /// </summary>
    private bool LooksRipe(GoodsEntity field) =>
        _board.PictureOf(field).GetComponent<SpriteRenderer>()!.Sprite
        == GameLoop.Current.Assets.Load<Sprite>(GoodsUtils.GetGoodsResourcesPath(OatField)).Get<Sprite>();

    [Theory]
    [InlineData(0, true)] // while nobody looked
    [InlineData(4, false)]
    public void A_crop_ripens_when_its_time_has_come(int left, bool isRipe)
    {
        var field = PutGrowing(left);
        Assert.Equal((isRipe, isRipe), (field.HasDrops(), LooksRipe(field)));
        _board.Seconds(4);
        Assert.Equal((true, true), (field.HasDrops(), LooksRipe(field)));
        Assert.Equal(["GoodsShowDropPopup"], _board.Popups);
    }

    [Fact]
    public void Before_anybody_orders_dishes_nothing_ripens()
    {
        var locks = HotfixApp.GetModule<UiBlockingModule>();
        // SiteBoard switches this on in its constructor, so it has to be turned off before the
        // field is put down.
        locks.ChangeLockState(UiBlockType.OrderUi, false);
        var field = PutGrowing(0);
        _board.Tap(field);
        Assert.False(field.HasDrops());
        Assert.Empty(_board.Popups);

        // No time passes between this change and the check, so the change itself must ripen the
        // waiting crop.
        locks.ChangeLockState(UiBlockType.OrderUi, true);
        Assert.True(field.HasDrops());
    }

    [Fact]
    public void A_harvest_counts_when_all_of_it_has_found_room()
    {
        var field = _board.Put(OatField, _place, field => field.DropItems = new([1121001, 1121001]));
        // One cell is free for two crops, so one stays in the field and the harvest does not count
        // yet.
        _board.Fill(new Cell(-5, 0));
        _board.Tap(field);
        Assert.Equal((1, 0), (field.DropItems!.GetDropCount(), field.GetIntProperty(GoodsPropertyType.HarvestTimes)));

        // The item removed here is the crop that was just harvested into the free cell.
        _board.Goods.RemoveSingleGoods(_board.At(new(-5, 0))!, isDirect: true);
        _board.Press("GoodsShowDropPopup", "PanelBG");
        Assert.Equal((false, 1, false), (field.HasDrops(), field.GetIntProperty(GoodsPropertyType.HarvestTimes), LooksRipe(field)));
        // The field starts growing again at the harvest. The tolerance of 5 covers the seconds
        // that Press lets pass afterwards.
        Assert.Equal(SiteBoard.Now, field.GetLongProperty(GoodsPropertyType.MaturityStartTimes), 5d);
    }

    [Fact]
    public void Looking_at_a_crop_names_its_yield_and_draws_none()
    {
        var field = PutGrowing(60);
        // Drawing a yield would move the random seed, so an equal seed after the tap proves that
        // the popup only names the crop.
        ulong chance = RandomUtils.GetRandSeed();
        _board.Tap(field);
        Assert.Equal(
            GoodsUtils.GetGoodsName(1121001),
            _board.Find("CropHarvestingPopup", "PanelBG/TextCropName")!.GetComponent<Text>()!.Value
        );
        Assert.Equal(chance, RandomUtils.GetRandSeed());

        // With no duration left the crop is due at once, and the popup must change within two
        // seconds without another tap.
        field.SetIntProperty(GoodsPropertyType.MaturityTime, 0); // a video was long enough
        _board.Seconds(2);
        Assert.Equal(["GoodsShowDropPopup"], _board.Popups);
    }
}
