/*
 * Looks at the home page and the windows that rise over it: shovel, travel, level-up, notices and
 * flying rewards. Some come from taps; others are created directly with the data they show, so
 * that no long play is needed to reach them. Wealth is given only at the end, so the earlier looks
 * show the page of a modest player.
 */
using Hotfix.Common.Constant;
using Hotfix.Engine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Home;
using Hotfix.Game.UI.Popup;
using Hotfix.Game.UI.Travel;
using Tests.Game.Activities;

namespace Tests.Windows.Tours;

public sealed class HomeTour : Tour
{
    protected override GameOptions Options => new() { Level = 5, Saved = Given.TasksDone };

    protected override void Walk()
    {
        Look("page");
        Open("ButtonShovel", "shovel");
        CloseAll();
        // Here the shovel is dragged onto an item instead of tapped, which brings the question
        // that the next lines answer.
        Game.Drag("ButtonShovel", Game.ItemsOf(GoodsIds.BrickStack)[0].Location);
        Look("shovel-question");
        Game.Tap("SimpleDialog/ButtonRed");
        Open("ButtonGoTo", "travel-locked");
        Given.View<TravelFindDialog>();
        Look("travel-more");
        CloseAll();

        Game.LevelUp();
        WaitFor<LevelUpDialog>();
        Look("level-up", after: 3);
        CloseAll(1.5);
        // These panels are created with an area or goods id as their content, so the area itself
        // need not be opened in play.
        Given.View<AreaActivePanel>(Text(Game.Module<AreaModule>().GetArea(1014)!.AreaName));
        Look("area");
        CloseAll();
        Given.View<ChapterActivePanel>(Game.Module<AreaModule>().GetArea(104));
        Look("chapter");
        CloseAll();
        Given.View<ChainUnlockDialog>(GoodsIds.MoonBulb);
        Look("chain");
        CloseAll();
        Given.View<BuddyPanel>();
        Look("friends");
        CloseAll();

        HotfixApp.Instance().GetUIManager().AddTextNotificationId("ID_NO_SPACE");
        Look("notice", "NotificationPanel", after: .6);
        Wait(2);
        // Each notice gets 2 seconds in all, .6 before the check and 1.4 after, so that the check
        // falls while it is up and the next one does not follow at once.
        foreach (string longNotice in (string[])["ID_TIPS_ENERGY", "ID_ADVERTISE_TIPS", "ID_TEAT_SHADOW", "ID_ERROR_NOT_SAVED"])
        {
            HotfixApp.Instance().GetUIManager().AddTextNotificationId(longNotice);
            Wait(.6);
            Check("notice", "NotificationPanel");
            Wait(1.4);
        }
        Game.Tap(Game.ItemsOf(GoodsIds.BrickStack)[0]);
        Look("merge-tip", "NotificationGoodsTipsPanel", after: .8);
        Check("merge-tip");

        Game.Tap(Given.Item(GoodsIds.MoonlitParcel));
        Game.Tap("BoxOpenDialog/ButtonGreen");
        Look("parcel-flies", "RawFlyItemMulti", after: .8);
        CloseAll(2);

        Given.Has(ResourceType.Gold, 9_999_999);
        Given.Has(ResourceType.Diamond, 99_999);
        Given.Has(ResourceType.Power, 9_999);
        // The two calls take time differently: the first gets a length, the second an end time.
        // Both come to three days, 259200 seconds.
        Game.Player.AddNoAdsTime(3 * 86400);
        Game.Island.AddWorker(ServerClock.Now + 3 * 86400);
        Look("rich", after: 3);
        Open("ButtonGoTo", "travel");
    }
}
