/*
 * Visits Murmur Isle: its page and polishing, the star hall, a level-up, then titles and themes.
 * Walk sets the scene and hands over to Hall and ThemesAndTitles. Titles are shown locked first
 * and ready later, so the areas must not be opened before that point. Windows are closed between
 * parts because a level-up or a reward can leave several behind.
 */
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.Permanent;
using Hotfix.Game.UI.Home;
using Tests.Game.Mystery;
using static Tests.GoodsIds;

namespace Tests.Windows.Tours;

public sealed class MurmurTour : Tour
{
    protected override GameOptions Options => Murmur.Reachable;

    protected override void Walk()
    {
        Given.OnMurmurIsle();
        Look("page");
        Open("ButtonSell", "sell");
        CloseAll();
        Open("HomeMaintenanceRewardButton", "polishing-help");
        CloseAll();
        Game.Tap(Given.Item(PolishingKit, new(-9, -4)));
        Look("polishing", "MaintainArtPopup", after: 2);
        Game.Tap("HomeMaintenanceMaterialButton");
        Look("polishing-kits", "TipDialog", after: .8);
        Open("ButtonCollection", "album");
        CloseAll();
        Hall();

        // Given after the hall is done, so that the level-up dialog does not fall among the hall's
        // own popups.
        Given.Exp(60);
        WaitFor<MysteryLevelUpDialog>();
        Look("level-up", after: 2);
        CloseAll(2);
        Open("ButtonShop", "shop");
        CloseAll();
        PanAndLook("outer-fog", "OuterFogLockedPopup");
        _ = HotfixApp.Instance().GetUIManager().AddNotification(new KeyTipsContext());
        Look("key-tip", "NotificationGoodsTipsPanel", after: .8);
        ThemesAndTitles();
    }

    private void Hall()
    {
        // Single throws unless exactly one star hall stands on the isle.
        var hall = Game.ItemsOf(StarHall).Single();
        Game.Goods.ActiveOrLevelUp(hall);
        Game.PanTo(hall.Location);
        Look("hall-reward", "RewardShowDropPopup");
        Game.Tap("RewardShowDropPopup/PanelBG");
        CloseAll(2);
        // Merging three star clocks is what brings the popup over the hall. The wait is for that
        // popup, and the windows are closed before the look so that they do not cover it.
        Game.MergeThree(Murmur.StarClock);
        Game.Until(() => Game.IsShown("LevelUpPopup"), step: .2f);
        Given.WindowsClosed();
        Look("hall-rises", "LevelUpPopup", after: .6);
        CloseAll(2);
        Game.Tap(hall);
        Look("hall");
        Open("ButtonTips", "hall-help");
        CloseAll();
    }

    private void ThemesAndTitles()
    {
        Wait(3);
        Open("Head/Icon", "title-locked");
        Open("TitlePanel/ButtonHelp", "title-help");
        Game.Tap("MessageDialog/ButtonGreen");
        Open("UnActivateObj", "title-tip");
        CloseAll();
        // The range is a start and a count, so this opens the eight areas 2102 to 2109. That turns
        // the title from locked to ready for the next opening of the panel.
        foreach (int areaId in Enumerable.Range(2102, 8))
            Game.Module<AreaModule>().ActiveArea(areaId);
        CloseAll(3);
        Open("Head/Icon", "title-ready");
        // Activating must come before wearing: WearObj is tapped only after the title has been
        // won.
        Game.Tap("ActivateObj");
        Look("title-won", "TitlePanel", after: 4);
        Open("WearObj", "title-worn");
        Wait(2);
        // Covers tabs 1 to 3.
        for (int tab = 1; tab < 4; tab++)
            Open($"TitlePageItem_{tab}", $"title-{tab}");
        CloseAll(2);
        PanAndLook("statue", "TaskPopup");
        Open("TaskPopup/PanelBG", "theme");
        CloseAll();
        PanAndLook("other-statue", "Artwork-11002");
        Open("Artwork-11002/ImageArt", "other-theme");
    }
}
