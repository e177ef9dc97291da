using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.UI.Popup;

namespace Tests.Game.Popups;

public sealed class StatusPopupTests : BeachTests
{
    private const int Hall = 2205001,
        Quarry = 1141001,
        Brick = 1101001;

    private static readonly Cell _place = new(-5, -2);

    [Theory]
    [InlineData(1, 1, 1, 0, 0)]
    [InlineData(1, 2, 1, 1 / 3f, 0)]
    [InlineData(2, 1, 1, 1, 0)]
    public void A_mine_shows_how_far_it_is(int star, int stage, float first, float second, float third)
    {
        var popup = Beach.Given.View<MineralResourcesStarPopup>(
            Beach.Given.Item(Quarry, _place, mine => mine.UpdateMineralProperty(star, stage))
        );
        Assert.Equal([first, second, third], popup.ImageFills.Select(fill => fill.FillAmount));
    }

    [Fact]
    public void A_hall_gives_its_reward_once()
    {
        var popup = Beach.Given.View<RewardShowDropPopup>(
            Beach.Given.Item(
                Hall,
                _place,
                hall =>
                {
                    hall.SetIntProperty(GoodsPropertyType.ExhibitionLevel, 1);
                    hall.SetIntProperty(GoodsPropertyType.HasReward, 1);
                    hall.DropItems = new([Brick]);
                }
            )
        );
        Beach.Given.FullBoard(); // the things have to wait
        int gold = Beach.Player.Gold;
        popup.OnPanelClick();
        popup.OnPanelClick();
        Assert.Equal(gold + 50, Beach.Player.Gold);
    }
}
