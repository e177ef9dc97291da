namespace Platform;

/// <summary>
/// Stands in for the dialogs of a real store or video service. The game asks with a small panel; tests set the answer beforehand.
/// </summary>
public interface IPlayerChoice
{
    Task<PurchaseChoice> Buy(Product product);
    Task<VideoChoice> Watch();
}
