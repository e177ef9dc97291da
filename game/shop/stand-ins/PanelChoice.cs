using Platform;

namespace Hotfix.Game.UI.Shop;

/// <summary>Where a phone would open its store or play an advertiser's video, the desktop asks with a panel of its own.</summary>
public sealed class PanelChoice : IPlayerChoice
{
    public async Task<PurchaseChoice> Buy(Product product) =>
        await Ask<TestStorePanel>(product) ? PurchaseChoice.Confirm : PurchaseChoice.Cancel;

    public async Task<VideoChoice> Watch() => await Ask<TestVideoPanel>(null) ? VideoChoice.Watch : VideoChoice.Skip;

    private static async Task<bool> Ask<T>(object? context)
        where T : QuestionPanel
    {
        if (await View.CreateTopView<T>(CancellationToken.None, context) is not { } panel)
            return false;
        await panel.WaitForRecycle(CancellationToken.None);
        return panel.IsAccepted;
    }
}
