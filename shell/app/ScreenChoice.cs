using Platform;

namespace Game;

/// <summary>
/// Forwards purchase and ad prompts to the game logic's panels. The store starts with the shell, before the game logic is loaded and sets
/// <see cref="Panels"/>.
/// </summary>
public sealed class ScreenChoice : IPlayerChoice
{
    /// <summary>Until the game logic sets this, all purchases and ads are declined.</summary>
    public IPlayerChoice Panels { get; set; } = new SetChoice { Purchase = PurchaseChoice.Cancel, Video = VideoChoice.None };

    public Task<PurchaseChoice> Buy(Product product) => Panels.Buy(product);

    public Task<VideoChoice> Watch() => Panels.Watch();
}
