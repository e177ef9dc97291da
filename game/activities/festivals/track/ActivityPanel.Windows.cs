using Hotfix.Game.UI.Shop;

namespace Hotfix.Game.UI.Activities;

// The smaller windows over the festival's own: rules, help, offers, and the diamond shop.
public sealed partial class ActivityPanel
{
    private ActivityPurchaseTipPanel? _purchaseTipPanel;

    /// <summary>The player and the festival's end may ask for the offer in the same moment.</summary>
    private Task<ActivityPurchaseTipPanel?>? _purchaseTipCreation;
    private ActivityBuyLevelDialog? _buyLevelDialog;
    private RechargeShopPanel? _rechargeShopPanel;

    private SubWindows HelpWindows => field ??= new(this);

    [ComponentEvent("PanelBG/ButtonTip", ViewEventType.ButtonClick)]
    public Task ClickTipButton() => HelpWindows.Show<ActivityTipPanel>();

    [ComponentEvent("PanelBG/PurchaseArea/ButtonPurchase", ViewEventType.ButtonClick)]
    public Task ClickPurchaseButton() => ShowPurchaseTipWindow();

    private async Task ShowPurchaseTipWindow()
    {
        if (_purchaseTipPanel != null)
            return;
        _purchaseTipCreation ??= CreateSubView<ActivityPurchaseTipPanel>(Transform, _actObj);
        _purchaseTipPanel = await _purchaseTipCreation;
        _purchaseTipCreation = null;
        _purchaseTipPanel?.SetCallback(OnPurchaseTipPanelClose, ShowRechargePanel);
    }

    /// <summary>Offers the next step or, when all are reached, the pass. Ends when the player has chosen.</summary>
    private async Task ShowLastOffer()
    {
        var token = GetDestroyCancellationToken();
        if (NextIndex < _actObj.AwardList.Count)
        {
            _buyLevelDialog = await CreateTopView<ActivityBuyLevelDialog>(token, _actObj);
            _buyLevelDialog?.SetCallback(OnBuyLevelDialogClose, ShowRechargePanel);
        }
        else if (!_actObj.HasPay)
            await ShowPurchaseTipWindow();
        if (((View?)_buyLevelDialog ?? _purchaseTipPanel) is { } offer)
            await offer.WaitForRecycle(token);
    }

    /// <summary>Opens the diamond shop. The calling offer has hidden itself, so it is shown again at once if the shop is switched off.</summary>
    private async Task ShowRechargePanel()
    {
        if (_rechargeShopPanel != null)
            return;
        _rechargeShopPanel = await RechargeShopPanel.Offer(GetDestroyCancellationToken());
        if (_rechargeShopPanel == null)
        {
            ShowOffersAgain();
            return;
        }
        Ani.Play(HideClip);
        _rechargeShopPanel.SetCloseFunc(OnRechargePanelClose);
    }

    private async Task OnRechargePanelClose()
    {
        _rechargeShopPanel = null;
        await Ani.PlayUntilFinished(ShowClip, CancellationToken.None);
        ShowOffersAgain();
    }

    private void ShowOffersAgain()
    {
        if (_purchaseTipPanel != null)
            _purchaseTipPanel.PlayAnimation(true);
        if (_buyLevelDialog != null)
            _buyLevelDialog.PlayAnimation(true);
    }

    private void OnPurchaseTipPanelClose() => _purchaseTipPanel = null;

    private void OnBuyLevelDialogClose() => _buyLevelDialog = null;

    private void CloseSubWindow()
    {
        if (_rechargeShopPanel != null)
            Ani.Play(ShowClip);
        HelpWindows.RecycleAll();
        View?[] windows = [_purchaseTipPanel, _buyLevelDialog, _rechargeShopPanel];
        (_purchaseTipPanel, _buyLevelDialog, _rechargeShopPanel) = (null, null, null);
        foreach (var window in windows)
            window?.Recycle();
    }
}
