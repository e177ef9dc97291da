using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>Lists all that a festival's pack holds before it is bought. Open it with the pack.</summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "GiftConfirmDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class GiftConfirmDialog : ShopWindow
{
    [Component("PanelBG/Well/Image")]
    public UIImage Image = null!;

    [Component("PanelBG/TextReward")]
    public UIText TextReward = null!;

    private Func<Task>? _handle;
    private Action? _close;

    /// <param name="handle">Buys the pack; the buyer closes this dialog.</param>
    /// <param name="close">Called when the player has declined.</param>
    public void SetHandler(Func<Task> handle, Action close) => (_handle, _close) = (handle, close);

    public Task CloseSelf() => ClosePanel();

    [ComponentEvent("PanelBG/Buttons/ButtonBuy", ViewEventType.ButtonClick)]
    public Task OnBuyClick() =>
        Choose(async () =>
        {
            await (_handle?.Invoke() ?? Task.CompletedTask);
            return false;
        });

    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/Buttons/ButtonCancel", ViewEventType.ButtonClick)]
    public Task OnCancelClick()
    {
        _close?.Invoke();
        return CloseSelf();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        var gift = (TimeLimitGiftObj)context!;
        Image.Sprite = LoadAsset<Sprite>(PathDef.TimeLimitGiftSpriteDir + gift.ItemIcon2);
        var items = gift.RewardList.ConvertAll(RewardUtils.Describe);
        if (gift.ExtraGiftName.Length > 0)
            items.Add(LocalizationUtils.GetLocalizedText(gift.ExtraGiftName));
        TextReward.Value = string.Join('\n', items);
        return base.OnOpen(context);
    }
}
