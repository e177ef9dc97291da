using Platform;

namespace Game;

/// <summary>
/// Lets the player decide on purchases and videos. The store starts with the shell, but the panels belong to the game logic, which may be loaded
/// from a file later and then puts them here.
/// </summary>
public sealed class ScreenChoice : IPlayerChoice
{
    /// <summary>Until the game logic runs, nothing is bought or watched.</summary>
    public IPlayerChoice Panels { get; set; } = new SetChoice { Purchase = PurchaseChoice.Cancel, Video = VideoChoice.None };

    public Task<PurchaseChoice> Buy(Product product) => Panels.Buy(product);

    public Task<VideoChoice> Watch() => Panels.Watch();
}
