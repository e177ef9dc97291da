using Clientproto;

namespace Hotfix.Game.Modules;

/// <summary>The saved spirit state of one island. Times are server seconds.</summary>
public sealed class SceneSpiritData(Sprite saved)
{
    /// <summary>A time within the day whose batches are being counted; 0 before the first batch.</summary>
    public long PassDayUpdateTime { get; set; } = saved.UpdateTime;

    /// <summary>When the last batch ended.</summary>
    public long LastAppearTime { get; set; } = ServerClock.Past(saved.AppearTime);

    /// <summary>How many batches have appeared on that day.</summary>
    public int SpiritAppearBatch { get; set; } = saved.AppearCount;

    // The uncollected spirits of the last batch.
    public int LeftSpiritNumber { get; private set; } = saved.NumLeft;
    public bool IsContainerAdSpirit { get; private set; } = saved.HasAd;
    public bool IsContainerViceIslandSpirit { get; private set; } = saved.HasViceIsland;
    public bool IsContainerActivitySpirit { get; private set; } = saved.HasAct;

    /// <summary>What the waiting video spirit offers, as counts by goods id, so that a restart does not draw again.</summary>
    public Dictionary<int, int> AdSpiritRewardDic { get; } = new(saved.Items);

    /// <summary>Records the count and kinds of the spirits that are not yet complete.</summary>
    public void Remember(List<SpiritContext> spirits)
    {
        var waiting = spirits.FindAll(spirit => !spirit.IsComplete);
        LeftSpiritNumber = waiting.Count;
        IsContainerAdSpirit = waiting.Exists(spirit => spirit.IsAdvertisingSpirit);
        IsContainerViceIslandSpirit = waiting.Exists(spirit => spirit.IsViceIslandSpirit);
        IsContainerActivitySpirit = waiting.Exists(spirit => spirit.IsActivitySpirit);
        AdSpiritRewardDic.Clear();
        foreach (var goods in waiting.Where(spirit => spirit.IsAdvertisingSpirit).SelectMany(spirit => spirit.GoodsItems))
            AdSpiritRewardDic[goods.GoodsId] = goods.GoodsCount;
    }

    public Sprite Export() =>
        new()
        {
            UpdateTime = PassDayUpdateTime,
            AppearTime = LastAppearTime,
            AppearCount = SpiritAppearBatch,
            NumLeft = LeftSpiritNumber,
            HasAd = IsContainerAdSpirit,
            HasViceIsland = IsContainerViceIslandSpirit,
            HasAct = IsContainerActivitySpirit,
            Items = { AdSpiritRewardDic },
        };
}
