namespace Platform;

/// <summary>Gives preset answers without asking the player.</summary>
public sealed class SetChoice : IPlayerChoice
{
    public PurchaseChoice Purchase { get; set; }
    public VideoChoice Video { get; set; }

    public Task<PurchaseChoice> Buy(Product product) => Task.FromResult(Purchase);

    public Task<VideoChoice> Watch() => Task.FromResult(Video);
}
