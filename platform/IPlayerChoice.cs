namespace Platform;

/// <summary>What a real store or advertiser would settle with the player. The program asks with a small panel, tests decide beforehand.</summary>
public interface IPlayerChoice
{
    Task<PurchaseChoice> Buy(Product product);
    Task<VideoChoice> Watch();
}
