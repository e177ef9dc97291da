namespace Hotfix.Game.Modules;

/// <summary>One spirit over the board.</summary>
public sealed class SpiritContext(int spiritId, List<SpiritGoodsContext> goodsItems, bool isAdvertisingSpirit, int sceneId)
{
    /// <summary>The spirit's number within its batch, from 1.</summary>
    public int SpiritId { get; } = spiritId;

    /// <summary>The spirit's reward. A video spirit lists several, of which the player chooses one.</summary>
    public List<SpiritGoodsContext> GoodsItems { get; } = goodsItems;

    public bool IsAdvertisingSpirit { get; } = isAdvertisingSpirit;
    public int SceneId { get; } = sceneId;

    /// <summary>A visitor from Murmur Isle.</summary>
    public bool IsViceIslandSpirit { get; init; }

    /// <summary>The spirit of the crop festival.</summary>
    public bool IsActivitySpirit { get; init; }

    /// <summary>Collected or flown away.</summary>
    public bool IsComplete { get; set; }
}
