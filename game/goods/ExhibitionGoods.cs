namespace Hotfix.Game.Objects.Goods;

/// <summary>A hall of the second island. It gives nothing yet.</summary>
public sealed class ExhibitionGoods : GoodsView
{
    /// <summary>It shines when it has become larger.</summary>
    public void PlayUpgradeEffect()
    {
        if (GoodsContent?.TransformFind("EFF_ZLGShengJi") is { } shine)
            shine.Object.Active = true;
    }
}
