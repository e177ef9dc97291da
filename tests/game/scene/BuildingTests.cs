using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Entities;
using Hotfix.Game.Scenes.Board;

namespace Tests.Game.Scenes;

public sealed class BuildingTests : BeachTests
{
    private const int ShedSite = 1101051,
        Tinker = 1163001;
    private static readonly Cell _site = new(-5, -2),
        _start = new(-8, -2);

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_work_of_a_craftsman_counts_whether_it_can_be_seen_or_not(bool isSeen)
    {
        Beach.Given.Items(ShedSite, _site);
        Beach.Given.Items(Tinker, _start);
        GoodsEntity tinker = Beach.At(_start)!,
            site = Beach.At(_site)!;
        int time = site.GetIntProperty(GoodsPropertyType.WorkTime);
        if (!isSeen)
            GameEvents.Dispatch(EventIdDef.GoodsViewDirectRemove, new GoodsViewRemoveContext(_site, [site.EntityId]));

        Assert.True(Beach.Goods.CraftsmenWorking(tinker.EntityId, _site));
        Assert.Equal(isSeen, site.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking));
        Beach.Seconds(3);
        Assert.False(site.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking));
        Assert.InRange(site.GetIntProperty(GoodsPropertyType.WorkTime), 0, time - 1);
        Beach.Goods.RemoveSingleGoods(site, isDirect: true); // it may have no view
    }
}
