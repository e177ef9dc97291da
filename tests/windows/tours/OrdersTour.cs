/*
 * Takes the order page from empty to busy: pantry and recipes, one tart from missing materials to
 * delivery, then islanders with their skills and almanacs. Walk gathers a few materials and calls
 * Cooking, Islanders and EveryStory in turn. They share one running game, so goods, islanders and
 * experience from one part are there in the next.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Orders;
using Tests.Game.Activities;
using Tests.Game.Orders;

namespace Tests.Windows.Tours;

public sealed class OrdersTour : Tour
{
    protected override GameOptions Options => Kitchen.AtLevel(6);

    protected override void Walk()
    {
        foreach (int material in (int[])[GoodsIds.OatSheaf, GoodsIds.Twig, Kitchen.Berries, Kitchen.OatSack])
            Given.Item(material);
        CloseAll();
        Open("ButtonFood", "none");
        Open("TabsAbility/Pantry", "pantry-empty");
        Open("TabsAbility/Recipes", "recipes");
        // Sorted by X, so cells[0] is the leftmost recipe whatever order FindAll gives. The tap
        // goes to the icon's parent.
        var cells = Game.FindAll("TheRecipePage/ItemIcon").OrderBy(cell => cell.Transform.Position.X).ToList();
        Game.Tap(cells[0].Transform.Parent!.Object);
        Look("recipe");
        CloseAll();
        Cooking();
        Islanders();
        Game.LevelUp();
        WaitFor<RecipeUnLockDialog>();
        Look("new-recipes");
        CloseAll();
        EveryStory();
    }

    private void EveryStory()
    {
        // Three more islanders are brought to (-6, 0), (-6, 1) and (-6, 2). This part runs last,
        // since more faces would shift the positions used in Islanders.
        foreach (var (index, islander) in ((int[])[GoodsIds.Wilm, GoodsIds.Fenn, GoodsIds.Marn]).Index())
            Game.BringHome(islander, new(-6, index));
        CloseAll();
        Game.Tap("ButtonHero");
        foreach (var (index, face) in Faces().Index())
        {
            Game.Tap(face);
            Game.Tap("ButtonDesc");
            Look($"story-{index}", after: .4);
        }
    }

    /// <summary>
    /// Finds each face by its level image, takes the parent, and orders them from left to right, so
    /// an index means a place on the screen. The hero panel must be open first; the wait gives it
    /// time to fill.
    /// </summary>
    private List<SceneObject> Faces()
    {
        Wait(1);
        return
        [
            .. Game.FindAll("GridNPC/ImageLevel")
                .Select(level => level.Transform.Parent!.Object)
                .OrderBy(face => face.Transform.Position.X),
        ];
    }

    private void Cooking()
    {
        // The order is made without its materials, so that ButtonMake opens the window about what
        // is missing and the rest can be bought there.
        Game.WithTartOrdered(hasMaterials: false);
        Look("bubble", "OrderShowPopup");
        Open("OrderShowPopup/PanelBG", "page");
        Game.Tap("MaterialContentStatic/MaterialItem2/Well");
        Look("ingredient", "NotificationPanel", after: .6);
        Open("ButtonMake", "missing");
        Game.Tap("OrderTipsPanel/ButtonBuy");
        Look("cooking", after: 2.4);
        // Time passes in two parts, 150 and then 60, to catch a state in between before the dish
        // is done.
        Game.Skip(150);
        Look("free");
        Game.Skip(60);
        Look("done");
        // The amounts 1, 12 and 1234 show counts of different lengths in the pantry.
        Game.Pantry().AddMaterials([new(Kitchen.Berries, 1), new(GoodsIds.OatSheaf, 12), new(GoodsIds.Twig, 1234)]);
        Open("TabsAbility/Pantry", "pantry");
        CloseAll();
        Look("bubble-done", "OrderShowPopup");
        Game.Tap("OrderShowPopup/PanelBG");
        Game.Tap("OrderPage/ButtonComplete1");
        Wait(1);
        Open("ButtonFood", "delivered");
        CloseAll();
    }

    private void Islanders()
    {
        Game.BringHome(GoodsIds.Pottle, Given.Row[0]);
        // The lookup gives null if the islander is not home, so BringHome has to come first.
        Game.Heroes().TryGetHeroEntity(GoodsIds.Pottle)!.AddExp(1_000_000);
        Game.BringHome(GoodsIds.Ketta, Given.Row[4]);
        CloseAll();
        Game.Seconds(60, step: 2);
        Open("ButtonFood", "several");
        CloseAll();
        Open("ButtonHero", "islander");
        Open("HeroPanel/ButtonAdd", "almanacs-none");
        CloseAll();
        // Four kinds with ids in a row from LoosePages, nine of each. They are added only after
        // the look at the panel without almanacs.
        for (int kind = 0; kind < 4; kind++)
            Game.Module<ExpBookModule>().AddExpBook(GoodsIds.LoosePages + kind, 9);
        Game.Tap("ButtonHero");
        // Numbers the first four faces from the left, then visits them as 3, 2, 1, 0. The names
        // keep the screen order, and the leftmost islander is the one left chosen for the skills
        // below. Face 3 comes first and gets 2 more seconds.
        foreach (var (index, face) in Faces().Index().Take(4).Reverse())
        {
            Game.Tap(face);
            Look($"islander-{index}", after: .8);
            Wait(index == 3 ? 2 : 0);
        }
        foreach (string skill in (string[])["Build", "Cooking", "Felling", "Plant", "Combat", "Friend"])
        {
            Open($"{skill}Count/Icon", $"skill-{skill.ToLowerInvariant()}");
            Game.Tap("TipPopup");
        }
        Open("PropertyPanel/ButtonTip", "skill-help");
        CloseAll();
        Game.Tap("ButtonHero");
        Open("HeroPanel/ButtonAdd", "almanacs");
        // Picks the rightmost book; the list must not be empty, or there is nothing to tap.
        Game.Tap(Game.FindAll("HeroUpgradePanel/Content/ImageBG").MaxBy(book => book.Transform.Position.X)!);
        Look("islander-level", after: 2.4);
        CloseAll();

        var site = Given.Item(1102051, new(-7, -2));
        // Ketta's experience is raised before the site is tapped, so that the popup opens with her
        // bonus already in force.
        Game.Heroes().TryGetHeroEntity(GoodsIds.Ketta)!.AddExp(1_000_000);
        Game.Tap(site);
        Look("bonus", "BuildPopup");
        Open("BuildPopup/ButtonHelp", "bonus-reason", "BuildPopup");
        Game.Tap(Game.PointOf(Given.Row[5]));
    }
}
