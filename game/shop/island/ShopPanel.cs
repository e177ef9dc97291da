namespace Hotfix.Game.UI.Shop;

/// <summary>Not built yet: without a template its button stays hidden.</summary>
public sealed class ShopPanel : UIPanel
{
    /// <summary>The page with which it opens, unless that one is the only one.</summary>
    public int FindDefaultIndex(ShopType filterType) => 0;

    public void ChangePage(int index) { }
}
