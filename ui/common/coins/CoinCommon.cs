namespace Hotfix.Game.UI.Common;

/// <summary>What the player has of one resource. Its context is the <see cref="ResourceType"/>.</summary>
public class CoinCommon : UIItem
{
    public void BindingResources(ResourceType resourceType) { }
}
