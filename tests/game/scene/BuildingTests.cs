using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant.EntityDef;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Entities;
using Hotfix.Game.Scenes.Board;

namespace Tests.Game.Scenes;

public sealed class BuildingTests : IDisposable
{
    private const int ShedSite = 1101051,
        Tinker = 1163001;
    private static readonly Cell _site = new(-5, -2),
        _start = new(-8, -2);
    private readonly TestIsland _island = new();

    public void Dispose() => _island.Dispose();

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void The_work_of_a_craftsman_counts_whether_it_can_be_seen_or_not(bool isSeen)
    {
        _island.Clear();
        _island.Put(ShedSite, _site);
        _island.Put(Tinker, _start);
        GoodsEntity tinker = _island.At(_start)!,
            site = _island.At(_site)!;
        int time = site.GetIntProperty(GoodsPropertyType.WorkTime);
        if (!isSeen)
            GameEvents.Dispatch(EventIdDef.GoodsViewDirectRemove, new GoodsViewRemoveContext(_site, [site.EntityId]));

        Assert.True(_island.Goods.CraftsmenWorking(tinker.EntityId, _site));
        Assert.Equal(isSeen, site.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking));
        _island.Loop.Seconds(3);
        Assert.False(site.GetBooleanProperty(GoodsPropertyType.QuickManIsWorking));
        Assert.InRange(site.GetIntProperty(GoodsPropertyType.WorkTime), 0, time - 1);
    }
}
