/*
 * Shows what collecting an item would bring and waits for a decision. Opening and refreshing both
 * run UpdateView; the button starts the stored callback, while a tap beside it announces the
 * item's id and recycles the popup.
 */
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Asks before an item is collected that could still be merged. A tap beside it cancels. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GoodsCollectConfirmPopup.prefab")]
public sealed class GoodsCollectConfirmPopup : PanelPopup
{
    [Component("PanelBG/ButtonSend/CollectNum")]
    public UIText CollectNum = null!;

    [Component("PanelBG/ButtonSend/Image")]
    public UIImage Image = null!;

    private Func<Task>? _collectCallBack;

    /// <summary>The callback runs when the player confirms.</summary>
    public void SetCollectCallBack(Func<Task> callback) => _collectCallBack = callback;

    public async Task UpdateView()
    {
        // Only the first reward is shown. Without any, the number and picture stay as they were.
        if (GoodsUtils.GetGoodsCollectionReward(Entity) is not [var reward, ..])
            return;
        CollectNum.Value = $"{reward.ResourcesCount}";
        Image.Sprite = await LoadAssetAsync<Sprite>(PathDef.UICommonDir + ResourceDef.ResourceIcons[reward.ResourceType]);
    }

    [ComponentEvent("PanelBG/ButtonSend", ViewEventType.ButtonClick)]
    public void OnBtnProductClick()
    {
        // Not awaited, so the popup fades while the collecting still runs; without a callback it
        // only fades.
        _collectCallBack?.Invoke().Forget();
        FadeOut();
    }

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public void OnBackgroudClick()
    {
        // Sent before the popup is recycled, while its item can still be read.
        GameEvents.Dispatch(EventIdDef.SingleGoodsViewUpdate, Entity.EntityId);
        FadeOutAndRecycle();
    }

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        await UpdateView();
        return true;
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await base.OnRefresh(context);
        await UpdateView();
        return true;
    }
}
