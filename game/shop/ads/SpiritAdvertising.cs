using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;

namespace Hotfix.Game.UI.Shop;

/// <summary>Lists a spirit's offers, one of which a video buys. Open it with the spirit's <see cref="SpiritContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Advertising/Prefabs/SpiritAdvertising.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class SpiritAdvertising : ChoicePanel
{
    [SubView("Panel/PanelBG/ScrollRect/Viewport/Content")]
    public UILayoutGroup<AdvertisingItem> AdvertisingContent = null!;

    private Func<SpiritGoodsContext, Task>? _action;
    private Action? _closeAction;

    /// <param name="action">Drops the chosen goods, after the dialog has closed.</param>
    /// <param name="closeAction">Lets the spirit fly on when nothing was chosen.</param>
    public void SetSelectCallBack(Func<SpiritGoodsContext, Task> action, Action closeAction) =>
        (_action, _closeAction) = (action, closeAction);

    [ComponentEvent("Panel/PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnCloseClick() =>
        Choose(() =>
        {
            _closeAction?.Invoke();
            return Task.FromResult(true);
        });

    [Event(EventIdDef.ClosePanel)]
    public Task OnClosePanel(IEvent e) => OnCloseClick();

    protected override Task<bool> OnOpen(object? context)
    {
        var offers = ((SpiritContext)context!).GoodsItems;
        AdvertisingContent.SetItemEnabledAction((cell, index) => cell.Open((offers[index], (Func<SpiritGoodsContext, Task>)ViewCallBack)));
        AdvertisingContent.ItemCount = offers.Count;
        AdvertisingContent.ForceRebuildItems(immediately: true);
        return base.OnOpen(context);
    }

    /// <summary>Accepts only one choice, even during no-ads time, when every video succeeds at once.</summary>
    private async Task ViewCallBack(SpiritGoodsContext goods)
    {
        bool isEarned = false;
        await Choose(async () =>
        {
            if (!await HotfixApp.Instance().GetAdManager().Watch(GetDestroyCancellationToken()))
                return false;
            GetModule<PlayerModule>().AddPlayAdSpiritCount(GetModule<SceneModule>().CurrentSceneId, 1);
            GameEvents.Dispatch(EventIdDef.PlayAdFinish);
            return isEarned = true;
        });
        if (!isEarned)
            return;
        if (_action != null)
            await _action(goods);
        await GetModule<TimeLimitGiftModule>().OpenAdSpiritGift();
    }
}
