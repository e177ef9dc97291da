using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Scenes.Board;
using Ostrel.Core.Loggers;
using Tests.Framework;

namespace Tests.Game.Scenes;

public sealed class EffectTests : BeachTests
{
    [Fact]
    public void Numbers_rise_one_after_another_from_each_item()
    {
        var items = Beach.Items.Take(2).ToList();
        var gained = new ResourceAddEventContext(0);
        gained.ResourceAddContexts.Add(new(items[0].EntityId, [new(ResourceType.Gold, 5), new(ResourceType.Exp, 7)]));
        gained.ResourceAddContexts.Add(new(items[1].EntityId, [new(ResourceType.Gold, 9)]));
        GameEvents.Dispatch(EventIdDef.ResourceAddEffect, gained);
        Assert.Equal(2, Beach.FindAll("ResourceAddPopup").Count);
        Beach.Seconds(10);
        Assert.Empty(Beach.FindAll("ResourceAddPopup"));

        using var log = new LogRecorder(LogLevelDef.Warning);
        gained.ResourceAddContexts.Add(new(999, []));
        GameEvents.Dispatch(EventIdDef.ResourceAddEffect, gained);
        Assert.Empty(Beach.FindAll("ResourceAddPopup"));
    }

    [Fact]
    public void Goods_fly_to_their_places_all_at_once()
    {
        Beach.Step();
        Cell[] targets = [.. Enumerable.Range(0, 12).Select(i => new Cell(i, 0))];
        GameEvents.Dispatch(
            EventIdDef.DropGoodsEffect,
            new DropGoodsContext(0, new(-5, -2), Enumerable.Repeat(GoodsIds.CopperPenny, 12), targets)
        );
        Beach.Seconds(2 * WholeGame.Frame);
        Assert.Equal(12, Beach.FindAll("EffFlyGoods").Count);
        Beach.Seconds(3);
        Assert.Empty(Beach.FindAll("EffFlyGoods"));
    }

    [Theory]
    [InlineData(SuperMergeType.SuperMergeNone, null)]
    [InlineData(SuperMergeType.SuperMerge15, "15")]
    public void Great_merges_are_counted(SuperMergeType type, string? text)
    {
        Beach.Step();
        GameEvents.Dispatch(EventIdDef.SuperMergeEffect, new SuperMergeContext(0, new(-5, -2), type));
        Assert.Equal(
            text,
            Beach.FindAll("SuperMergePopup").FirstOrDefault()?.Find("PanelContent/TextValue")!.GetComponent<Ostrel.UI.UIText>()!.Value
        );
        Beach.Seconds(5);
        Assert.Empty(Beach.FindAll("SuperMergePopup"));
    }
}
