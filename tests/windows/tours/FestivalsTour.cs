/*
 * Follows a player from level 4 through the festivals that levels bring: the jubilee with its
 * track, the growth fund, and the wind festival with its own island. Each part needs the one
 * before, because levels, diamonds and passed time carry over in one running game. Most steps open
 * an entry, look, and close everything before the next entry is tapped.
 */
using Hotfix.Common.Constant;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;
using Tests.Game.Activities;

namespace Tests.Windows.Tours;

/// <summary>The festivals that open at a level.</summary>
public sealed class FestivalsTour : Tour
{
    protected override GameOptions Options => FestivalPlay.With(FestivalPlay.Fund, level: 4);

    protected override void Walk()
    {
        // The diamonds are given first, because the fund is bought with them further down.
        Given.Has(ResourceType.Diamond, 500);
        Jubilee();
        Open("GrowthFund/ImageBG", "fund");
        Game.Tap("ActivityGrowFundPanel/ButtonDiamond");
        Look("fund-bought", after: 2);
        CloseAll();
        Game.Skip(TimeSpan.FromDays(3));
        WaitFor<ActivityBuyLevelDialog>();
        Look("last-offer");
        CloseAll(2);
        KiteCay();
    }

    private void Jubilee()
    {
        Game.LevelUp();
        Game.UntilWindow<ActivityPanel>();
        Look("announced", "ActivityPanel");
        Open("ActivityPanel/ButtonTip", "rules", "ActivityTipPanel");
        Game.Tap("ActivityTipPanel/ButtonConfirm");
        Open("ActivityPanel/ButtonStart", "help", "ActivityInfoPanel");
        CloseAll(2);
        // The elf is made directly over the first interactive item, so the tour need not wait for
        // a merge to bring one.
        Game.Module<ActivityModule>().CreateActivityElf(ActivityType.Compound, 12, Game.Items.First(item => item.Interactive()), 0);
        Look("elf", "ActivityElf", after: 2);
        Game.Tap("ActivityElf/Elf");
        WaitFor<ActivityAwardPanel>();
        Look("step");
        CloseAll();
        Look("entries");
        Open("MergeFestival/ImageBG", "track");
        Open("PurchaseArea/ButtonPurchase", "pass");
        Game.Tap("ActivitySpecialTipPanel/ButtonPurchase");
        Game.Tap("AwardsBottom/ButtonReceive");
        Look("track-bought", after: 2);
        CloseAll();
    }

    private void KiteCay()
    {
        // Raises the level one at a time up to 8, closing windows before each rise so that what
        // the last level opened is out of the way. At level 8 or above the loop does nothing.
        while (Game.Island.CurrentLevel < 8)
        {
            CloseAll();
            Game.LevelUp();
        }
        CloseAll(3);
        Open("WindFestival/ImageBG", "wind");
        Game.Tap("ActivityPanel/ButtonStart");
        // The scene number changes first and the island is ready later, so both waits are needed
        // before anything on the cay is tapped.
        Game.Until(() => Game.Island.CurrentSceneId == 4, step: .2f);
        Game.UntilIsland();
        CloseAll();
        Look("cay");
        Open("ResourcesPower/PanelAdd", "cay-tea");
        CloseAll();
        Open("ButtonShop", "cay-shop");
        CloseAll();
        Open("ButtonCollection", "cay-album");
        CloseAll();
        Open("ButtonGoTo", "cay-travel");
        CloseAll();
        PanAndLook("cay-cloud", "ActivityFogLockedPopup");
        // Three scraps stand in a column and the first is dragged onto the middle one's cell to
        // merge them. The cloud is looked at as locked before this merge and as ready after it.
        Game.Drag(Given.Items(GoodsIds.KiteScrap, new(-4, -1), new(-4, 0), new(-4, 1))[0], new(-4, 0));
        CloseAll(3);
        PanAndLook("cay-cloud-ready", "ActivityFogPopup");
        Game.Tap("ActivityFogPopup/ButtonSend");
        CloseAll(5);
        Game.Tap(Game.ItemsOf(4404001)[0]);
        Look("cay-stage", "ActivityBuildPopup");
    }
}
