/*
 * Goes through the board's popups in five groups, from trees to fog and land. Put clears the board
 * and sets one item on a fixed cell, so most scenes start with nothing else there. Within a group
 * the steps lean on each other: a popup opened by one line is often the one whose button the next
 * line taps. Time is moved by hand where a countdown must get near its end.
 */
using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine;
using Hotfix.Game.Entities;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;
using static Tests.GoodsIds;

namespace Tests.Windows.Tours;

/// <summary>The popups over items, fog and land, and the dialogs that they open.</summary>
public sealed class BoardTour : Tour
{
    private const int BoathouseSite = 1102051;
    private static readonly Cell _place = new(-5, -1);

    protected override GameOptions Options => new() { Level = 10, Saved = Given.TasksDone };

    protected override void Walk()
    {
        Given.EmptyBoard();
        Trees();
        Sites();
        CropsAndBoxes();
        Floating();
        FogAndLand();
    }

    private void Trees()
    {
        var birch = Put(BirchTree);
        Game.Tap(birch);
        Look("tree", "FellingTreePopup");
        Open("FellingTreePopup/ButtonFelling", "tree-work", "WorkerCountDownPopup");
        Look("tree-drops", "GoodsShowDropPopup", after: 9);
        Open("GoodsShowDropPopup/PanelBG", "tree-rounds", "GridSliderPopup");
        // The birch from the felling above is still on the board, so the flag goes on that same
        // entity. Refreshed has to follow, as the look below is for a popup that depends on the
        // new value.
        birch.SetBooleanProperty(GoodsPropertyType.IsTipsNextGoods, true);
        Given.Refreshed(birch);
        Look("tree-next", "NextGoodsShowPopup");

        var quarry = Put(HoneyQuarry);
        Look("mine-stars", "MineralResourcesStarPopup");
        Game.Tap(quarry);
        Look("mine", "FellingTreePopup");
    }

    private void Sites()
    {
        // The site is kept in a variable because its end time is needed at the end of the method.
        // The tinker and the second site are added with Given.Item, since another Put would clear
        // the board and this site with it.
        var site = Put(BoathouseSite);
        Look("site-mark", "MarkPopup");
        Open("MarkPopup/PanelBG", "site", "BuildPopup");
        Open("BuildPopup/ButtonSend", "site-work", "CountdownPopup");
        Game.Tap(site);
        Look("site-finish");
        CloseAll();

        var tinker = Given.Item(WanderingTinker, new(-5, 2), tinker => tinker.SetIntProperty(GoodsPropertyType.QuickManWorkTime, 200));
        var second = Given.Item(ShedSite, new(-7, -2));
        Look("craftsman-marks", "CraftsmenMarkPopup");
        Check("craftsman-marks", "CraftsmenSliderPopup");
        Game.Tap(second);
        Look("site-craftsman", "BuildPopup");
        Open("BuildPopup/ButtonSend", "site-price", "CountdownPopup");
        Game.Tap(Game.PointOf(Given.Row[0]));
        Game.Tap(tinker);
        Look("craftsman", "CraftsmenTimeTipsPopup");
        Open("CraftsmenTimeTipsPopup/ButtonHelp", "craftsman-help");
        CloseAll();
        // Stops 40 seconds before the site's end: with the end 300 seconds ahead, it skips 260.
        // The work must have been started by ButtonSend above, and the ad hoc skip leaves the
        // countdown still running for the look.
        Game.Skip(site.GetEndTime() - ServerClock.Now - 40);
        Look("site-free", "CountdownPopup");
    }

    private void CropsAndBoxes()
    {
        var field = Put(
            OatField,
            field =>
            {
                // Growth of 1800 seconds starts at the present server time, so the crop still has
                // its whole time ahead when it is tapped.
                field.DropItems = null;
                field.SetIntProperty(GoodsPropertyType.MaturityTime, 1800);
                field.SetLongProperty(GoodsPropertyType.MaturityStartTimes, ServerClock.Now);
            }
        );
        Game.Tap(field);
        Look("crop", "CropHarvestingPopup");
        // Put closes the windows and clears the board at the start of each round, so one box's
        // window does not cover the next. The teapot must stay last: its window is left open, and
        // the line after the loop taps a button in it.
        foreach (
            var (name, goodsId) in new[]
            {
                ("chest", DriftwoodChest + 2),
                ("pouch", SeedPouch),
                ("trunk", TravellingTrunk),
                ("teapot", BottomlessTeapot),
            }
        )
        {
            var item = Put(goodsId);
            // The marks over the trunk and the teapot are looked at before the tap, while the item
            // is still untouched.
            if (goodsId == TravellingTrunk)
                Look("trunk-mark", "AdPopup");
            if (goodsId == BottomlessTeapot)
                Look("teapot-mark", "UnlimitedEnergyPopup");
            Game.Tap(item);
            Look(name);
        }
        Open("UseUnlimitedEnergyPopup/ButtonGreen", "teapot-runs");
        Game.Tap(Put(CopperPenny + 1));
        Look("collect", "GoodsCollectConfirmPopup");
        Game.Tap("GoodsCollectConfirmPopup/ButtonSend");
        Look("collected", "ResourceAddPopup", after: .6);

        Given.EmptyBoard();
        // Five bricks fill the first five cells of the row, and the first is dragged onto the
        // second's cell. That makes a merge of five instead of three.
        Game.Drag(Given.Items(LooseBrick, Given.Row[..5])[0], Given.Row[1]);
        Look("five", "SuperMergePopup", after: 1);
        CloseAll(2);
    }

    private void Floating()
    {
        Given.EmptyBoard();
        // The balloon and the bubble are both made directly through their modules. The wait that
        // follows is for the balloon, which the next looks need on the screen.
        Game.Module<BalloonPackageModule>().AddPackageToScene(SeaGlass + 3, Given.Row[4]);
        Game.Module<BubbleModule>()
            .CreateBubbleToScene([Twig, SeaGlass, RopeCoil, CopperPenny], UILevel.GetLocalPositionByScreenCenter(UILevel.Object));
        Game.Until(() => Game.IsShown("BalloonPackage"), step: .2f);
        Look("balloon", "BalloonPackage");
        Check("balloon", "UIObject/Bubble");
        Open("BalloonPackage/Content", "balloon-offer");
        CloseAll();

        Game.Tap("ButtonBottle");
        Look("bottle", "AdBottle", after: 2.4);
        Open("AdBottle/ImageBottle", "bottle-offer");
        Game.Tap("FetchImmediatelyV1/ButtonAdvance");
        Look("bottle-rests", "AdBottle", after: 4);
    }

    private void FogAndLand()
    {
        PanAndLook("fog", "KeyPopup");
        PanAndLook("fog-locked", "FogLockedPopup");
        // Shows the locked sign of five areas without panning to them: each sign is made for its
        // area and then placed in relation to the camera.
        foreach (int areaId in (int[])[106, 109, 1010, 1013, 1015])
        {
            var sign = Given.View<FogLockedPopup>(Game.Module<AreaModule>().GetArea(areaId));
            // The fixed name lets the look below find the sign by path. Recycle at the end of the
            // round keeps two signs from bearing that name at once.
            sign.Object.Name = "Sign";
            sign.SetPanelPosition(Game.Board!.BoardCamera.Transform.Position, new(0, 350));
            Look($"fog-{areaId}", "UIObject/Sign", after: .4);
            sign.Recycle();
        }
        PanAndLook("islet-balloon", "LandBalloonPackage");
        Open("LandBalloonPackage/Content", "islet");
        Open("BuyLandPanel/ButtonCastle", "islet-rewards", "LandRewardPanel");
    }

    /// <summary>One item alone on the beach.</summary>
    private GoodsEntity Put(int goodsId, Action<GoodsEntity>? prepare = null)
    {
        // The order matters: windows are closed and the board emptied before the item is placed.
        // An entity returned by an earlier call should not be used after this.
        CloseAll();
        Given.EmptyBoard();
        return Given.Item(goodsId, _place, prepare);
    }
}
