/*
 * Shows the lamp from bare rock to a new star. The lamp is placed at level 2 with little
 * experience missing, so that what the tour does with it is enough to raise the level. The goods
 * are taken from the lamp before its window is looked at, and the level-up comes last.
 */
using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Common.Utils;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Castle;
using static Tests.GoodsIds;

namespace Tests.Windows.Tours;

public sealed class LampTour : Tour
{
    private static readonly Cell _place = new(-7, -1);

    protected override GameOptions Options => new() { Level = 20, Saved = Given.TasksDone };

    protected override void Walk()
    {
        Given.EmptyBoard();
        Given.Item(LampRock, _place);
        Given.Item(BeaconTower, Given.Row[4]);
        Look("rock", "CastleFoundationQuestionPopup");
        Open("CastleFoundationQuestionPopup/Image", "help");
        CloseAll();

        var lamp = Given.Item(
            TheGreatLamp,
            _place,
            lamp =>
            {
                lamp.SetIntProperty(GoodsPropertyType.CastleLevel, 2);
                // Sets the experience 55 short of what level 2 asks for: if that were 300, the
                // lamp would start with 245. The level here must be the same as the one set above.
                lamp.SetIntProperty(GoodsPropertyType.CastleExp, CastleUtils.GetCastleLevelConfig(TheGreatLamp, 2)!.Stageexe - 55);
            }
        );
        // The lamp was put on the board directly, so its id is handed to the module here, before
        // the first tap on it.
        Game.Module<CastleOperationModule>().AddCastleEntity(lamp.EntityId);
        Game.Tap(Given.Item(CanOfLampOil, Given.Row[0]));
        Look("oil");
        CloseAll();
        Game.Tap(lamp);
        Look("offer", "CastleProductPopup");
        Game.Tap("CastleProductPopup/ButtonSend");
        Look("goods", "GoodsShowDropPopup", after: 4.4);
        Game.Tap(lamp);
        CloseAll(2);
        Look("rests", "CastleStarPopup");
        Game.Tap(lamp);
        Look("window");
        Open("ButtonHowLevel", "levels");
        Game.Tap("CastleLevelHelpDialog/ButtonClose");
        Open("ButtonAnim", "guardians");
        CloseAll();
        // This is the cell where the beacon tower was placed at the start.
        Game.Tap(Given.Row[4]);
        WaitFor<CastleLevelUpTipsDialog>();
        Look("star", after: 2);
    }
}
