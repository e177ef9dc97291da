/*
 * Opens the album behind ButtonCollection with its entries in three conditions: as the game
 * starts, with one received and one available, and with each listed one received. The state is set
 * on PhotoAlbumModule while the windows are closed, so the next opening starts from it.
 */
using Hotfix.Game.Modules;

namespace Tests.Windows.Tours;

public sealed class AlbumTour : Tour
{
    protected override GameOptions Options => new() { Level = 3, Saved = Given.TasksDone };

    protected override void Walk()
    {
        Open("ButtonCollection", "islander-unknown");
        Game.Tap(Game.FindAll("TabButtonItem/Button")[1]);
        Look("new");
        CloseAll();
        Game.Hold(Game.ItemsOf(GoodsIds.BrickStack)[0].Location, 1.5);
        Look("strip");
        CloseAll();

        var album = Game.Module<PhotoAlbumModule>();
        album.SetState(GoodsIds.GardenGlove, (int)PhotoAlbumModule.State.Received);
        album.SetState(GoodsIds.StrawHat, (int)PhotoAlbumModule.State.Available);
        Open("ButtonCollection", "keepsakes");
        CloseAll();
        // SelectMany joins the goods lists of the handbook entries into one run of ids, and each
        // is set to Received whatever it was before.
        foreach (int goodsId in album.GetHandBookInfos().SelectMany(entry => album.GetGoodsList(entry.Id)))
            album.SetState(goodsId, (int)PhotoAlbumModule.State.Received);
        Open("ButtonCollection", "islander");
        foreach (var stamp in Game.FindAll("CharacterScrollView/Image"))
        {
            Game.Tap(stamp);
            Wait(.4);
            Check("islander");
        }
        // Index() numbers the tabs before Skip(1) drops the first, so the names start at tab-1 and
        // agree with the tab's position.
        foreach (var (index, tab) in Game.FindAll("TabButtonItem/Button").Index().Skip(1))
        {
            Game.Tap(tab);
            Look($"tab-{index}", after: .8);
            ScrollThrough("PhotoAlbumDialog/PanelContainer", $"tab-{index}");
        }
    }
}
