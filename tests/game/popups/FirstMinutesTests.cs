using System.Numerics;
using Game.Constant;
using GameEngine;
using Hotfix.Common.Constant;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Setting;
using Hotfix.Game.UI.Home;
using Hotfix.Game.UI.Popup;
using static Tests.GoodsIds;

namespace Tests.Game.Popups;

/// <summary>Popups and tips that a new player meets on the first beach.</summary>
public sealed class FirstMinutesTests : BeachTests
{
    [Fact]
    public void The_empty_part_of_the_task_list_passes_touches_to_the_board()
    {
        var point = new Vector2(58, 290);
        Assert.False(Beach.Loop.Input.IsOverInterface(point), Beach.TopAt(point)?.Path);
    }

    [Fact]
    public void The_very_first_oat_field_can_be_harvested()
    {
        Assert.False(Beach.IsShown("ButtonFood"));
        var field = Beach.Given.Item(OatField, Given.Row[1]);
        Beach.Until(() => Beach.IsShown("GoodsShowDropPopup") && Beach.IsShown("ButtonFood"));
        Beach.Tap(field);
        Beach.Until(() => field.DropItems is null || field.DropItems.GetDropCount() == 0);
    }

    [Fact]
    public void What_is_stored_before_the_kitchen_opens_says_where_it_went()
    {
        Assert.False(Beach.IsShown("ButtonFood"));
        Beach.Tap(Beach.Given.Item(Twig, Given.Row[1]));
        Beach.Until(() => Beach.Reads("Into the pantry"));
    }

    [Fact]
    public void A_wishing_pearl_says_what_it_is_for()
    {
        Beach.Tap(Beach.Given.Item(WishingPearl, Given.Row[1]));
        Beach.Until(() => Beach.Reads("it becomes the third"));
    }

    [Theory]
    [InlineData(LooseBrick, true)]
    [InlineData(ShedSite, false)]
    [InlineData(OatField, false)]
    [InlineData(EmberStick, true)] // its tap asks first
    [InlineData(EmberStick, false, false)]
    [InlineData(LoosePages, false)]
    public void Only_what_merges_and_stays_has_a_merge_tip(int goodsId, bool hasTip, bool asksBeforeCollecting = true)
    {
        Beach.Module<SettingModule>().GoodsCollectChange(asksBeforeCollecting);
        Beach.Tap(Beach.Given.Item(goodsId, Given.Row[1]));
        Assert.Equal(hasTip, Beach.Try(() => Beach.Reads("Merge three alike"), 1));
    }

    [Fact]
    public void A_site_has_its_mark_back_when_its_popup_is_closed_and_one_popup_closes_the_other()
    {
        var site = Beach.Given.Item(ShedSite, Given.Row[4]);
        var tree = Beach.Given.Item(BirchTree, Given.Row[0]);
        Beach.Tap(site);
        Beach.Until(() => Beach.IsShown("BuildPopup"));
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.GoodsClick, tree.EntityId); // a tap that came before the popup's cover
        Beach.Seconds(1);
        Assert.Equal(["FellingTreePopup", "MarkPopup"], Beach.Popups);
    }

    [Fact]
    public void Without_a_free_worker_the_offer_stays()
    {
        var trees = Beach.Given.Items(BirchTree, Given.Row[0], Given.Row[4]);
        foreach (var tree in trees)
        {
            Beach.Tap(tree);
            Beach.Tap("FellingTreePopup/ButtonFelling");
            Beach.Seconds(.5);
        }
        Assert.Contains("FellingTreePopup", Beach.Popups);
    }

    [Fact]
    public void A_held_tree_shows_no_popup_when_its_felling_ends()
    {
        var tree = Beach.Given.Item(BirchTree, Given.Row[1]);
        var grip = Beach.Reach(tree.Location);
        Beach.World.Input.Press(grip);
        Beach.World.Input.Move(grip + new Vector2(20, 0));
        Beach.Step();
        Beach.Goods.FellingResourcesTree(tree);
        Beach.Until(tree.HasDrops, 12);
        Beach.Seconds(.5);
        Assert.Empty(Beach.Popups);
        Beach.World.Input.Release(grip);
        Beach.Until(() => Beach.Popups is ["GoodsShowDropPopup"]);
    }

    [Fact]
    public void A_tap_on_the_cloud_just_before_the_light_does_not_break_off_the_lifting()
    {
        Beach.Given.Has(ResourceType.Key, 1);
        Beach.Seconds(3);
        var animation = Beach.FindAll("AirLayer/Fog-102").Select(fog => fog.GetComponent<Animation>()).Single(found => found != null)!;
        GameEvents.Dispatcher.DispatchEvent((int)SysEventIdDef.FogClick, 102);
        Beach.Tap("KeyPopup/ButtonSend");
        Beach.Seconds(.7);
        Assert.Equal((true, false), (animation.Find("YunCengDongHua2")!.IsPlaying, animation.Find("Click_LoopGlow")!.IsPlaying));
    }

    [Fact]
    public void A_merge_tip_that_is_refused_leaves_the_shown_one_alone()
    {
        Beach.Step();
        GameEvents.Dispatch(EventIdDef.MergeTipsShow, new MergeTipsContext(LooseBrick, BrickStack));
        Beach.Seconds(.5);
        var icon = Beach.Find("PanelTips/ImageIcon1")!.GetComponent<Image>()!;
        var brick = icon.Sprite;
        GameEvents.Dispatch(EventIdDef.MergeTipsShow, new MergeTipsContext(StrawHat, Tansy));
        Beach.Seconds(.5);
        Assert.Same(brick, icon.Sprite);
    }

    [Fact]
    public void The_chapter_banner_keeps_name_and_sentence_apart()
    {
        Beach.Given.View<ChapterActivePanel>(Beach.Module<AreaModule>().GetArea(104));
        Assert.Equal("Kettle Green", Beach.TextOf("AreaActivePanel_Chapter/TextTitle"));
    }

    [Fact]
    public void A_merge_tip_promises_no_second_islander_and_goes_when_a_window_opens()
    {
        Beach.Tap(Beach.Given.Item(StrawHat, Given.Row[1]));
        Beach.Until(() => Beach.Reads("Merge three alike"));
        Assert.False(Beach.Reads("Five alike make two!"));
        Beach.Given.View<ShovelTipDialog>();
        Assert.False(Beach.Reads("Merge three alike"));
    }

    [Theory]
    [InlineData(LooseBrick, BrickStack, true)]
    [InlineData(LooseBrick, LooseBrick, false)]
    [InlineData(WishingPearl, LooseBrick, false)]
    public void An_item_dropped_on_one_of_its_kind_asks_for_a_third_unless_three_lie_together_then(int goodsId, int other, bool asks)
    {
        Beach.Given.FullBoard(free: Given.Row[..5]);
        var dragged = Beach.Given.Item(goodsId, Given.Row[0]);
        Beach.Given.Item(LooseBrick, Given.Row[2]); // is pushed to the only free cell
        Beach.Given.Item(other, Given.Row[4]);
        Beach.Given.Item(TimberFrame, Given.Row[1]);
        Beach.Drag(dragged, Given.Row[2]);
        Beach.Until(() => Beach.Reads(asks ? "One more, and they merge" : "Drop one onto another, and they merge"));
    }
}
