using Game.Constant;
using Hotfix.Common;
using Hotfix.Common.Constant;
using Hotfix.Engine.Base.Components;
using Hotfix.Game.Scenes.Board;
using Ostrel.Core.Loggers;
using Tests.Framework;

namespace Tests.Game.Scenes;

public sealed class EffectTests : IDisposable
{
    private readonly TestIsland _island = new();

    public void Dispose() => _island.Dispose();

    [Fact]
    public void Numbers_rise_one_after_another_from_each_item()
    {
        var items = _island.Items.Take(2).ToList();
        var gained = new ResourceAddEventContext(0);
        gained.ResourceAddContexts.Add(new(items[0].EntityId, [new(ResourceType.Gold, 5), new(ResourceType.Exp, 7)]));
        gained.ResourceAddContexts.Add(new(items[1].EntityId, [new(ResourceType.Gold, 9)]));
        GameEvents.Dispatch(EventIdDef.ResourceAddEffect, gained);
        Assert.Equal(2, _island.Popups("ResourceAddPopup").Count);
        _island.Loop.Seconds(10);
        Assert.Empty(_island.Popups("ResourceAddPopup"));

        using var log = new LogRecorder(LogLevelDef.Warning);
        gained.ResourceAddContexts.Add(new(999, []));
        GameEvents.Dispatch(EventIdDef.ResourceAddEffect, gained);
        Assert.Empty(_island.Popups("ResourceAddPopup"));
    }

    [Fact]
    public void Goods_fly_to_their_places_all_at_once()
    {
        Cell[] targets = [.. Enumerable.Range(0, 12).Select(i => new Cell(i, 0))];
        GameEvents.Dispatch(
            EventIdDef.DropGoodsEffect,
            new DropGoodsContext(0, new(-5, -2), Enumerable.Repeat(TestIsland.Penny, 12), targets)
        );
        _island.Loop.Step(2);
        Assert.Equal(12, _island.Flying);
        _island.Loop.Seconds(3);
        Assert.Equal(0, _island.Flying);
    }

    [Theory]
    [InlineData(SuperMergeType.SuperMergeNone, null)]
    [InlineData(SuperMergeType.SuperMerge15, "15")]
    public void Great_merges_are_counted(SuperMergeType type, string? text)
    {
        GameEvents.Dispatch(EventIdDef.SuperMergeEffect, new SuperMergeContext(0, new(-5, -2), type));
        Assert.Equal(
            text,
            _island.Popups("SuperMergePopup").FirstOrDefault()?.Find("PanelContent/TextValue")!.GetComponent<Ostrel.UI.UIText>()!.Value
        );
        _island.Loop.Seconds(5);
        Assert.Empty(_island.Popups("SuperMergePopup"));
    }
}
