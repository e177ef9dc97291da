using Hotfix.Common.Constant;
using Hotfix.Common.Utils;
using Hotfix.Engine;
using Hotfix.Game.Modules;

namespace Tests.Game.Board;

public sealed class RewardTests : IDisposable
{
    private readonly TestBoard _board = new();

    public void Dispose() => _board.Dispose();

    [Fact]
    public void Grants_each_kind_once_and_goods_in_a_bubble()
    {
        _board.Loop.Step();
        var (player, scene) = (HotfixApp.GetModule<PlayerModule>(), HotfixApp.GetModule<SceneModule>());
        int power = scene.CurrentPower;
        var received = RewardUtils.AddRewardsV1("3_2_1101001|2_50_0|2_7|5_3|1_2.9_0|7_0_0");
        Assert.Equal(
            [(RewardTypeDef.Diamond, 2), (RewardTypeDef.Gold, 57), (RewardTypeDef.ActivityPower, 3), (RewardTypeDef.Goods, 0)],
            received.Select(part => (part.RewardType, part.ResourceDeltaValue))
        );
        Assert.Equal((2, 57, power + 3), (player.Diamond, player.Gold, scene.CurrentPower));
        Assert.Equal(
            [1101001, 1101001],
            HotfixApp.GetModule<BubbleModule>().GetBubbleData(received[^1].BubbleId)!.GoodsDrop.GetGoodsDropIds()
        );
    }

    [Theory]
    [InlineData("2_50_0|9_1_0")]
    [InlineData("2_50_0|0_1_0")]
    [InlineData("2_50_0|")]
    public void A_text_with_a_mistake_grants_nothing(string text)
    {
        Assert.ThrowsAny<Exception>(() => RewardUtils.AddRewardsV1(text));
        Assert.Equal(0, HotfixApp.GetModule<PlayerModule>().Gold);
    }
}
