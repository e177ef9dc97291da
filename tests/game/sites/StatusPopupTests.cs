using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Game.UI.Popup;

namespace Tests.Game.Sites;

public sealed class StatusPopupTests : IDisposable
{
    private const int Hall = 2205001,
        Quarry = 1141001,
        Brick = 1101001;

    private static readonly Cell _place = new(-5, -2);
    private readonly SiteBoard _board = new();

    public void Dispose() => _board.Dispose();

    [Theory]
    [InlineData(1, 1, 1, 0, 0)]
    [InlineData(1, 2, 1, .5f, 0)]
    [InlineData(2, 1, 1, 1, 0)]
    public void A_mine_shows_how_far_it_is(int star, int stage, float first, float second, float third)
    {
        var popup = _board.Open<MineralResourcesStarPopup>(_board.Put(Quarry, _place, mine => mine.UpdateMineralProperty(star, stage)));
        Assert.Equal([first, second, third], popup.ImageFills.Select(fill => fill.FillAmount));
    }

    [Fact]
    public void A_hall_gives_its_reward_once()
    {
        var popup = _board.Open<RewardShowDropPopup>(
            _board.Put(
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
        _board.Fill(); // the things have to wait
        int gold = _board.Player.Gold;
        popup.OnPanelClick();
        popup.OnPanelClick();
        Assert.Equal(gold + 50, _board.Player.Gold);
    }
}
