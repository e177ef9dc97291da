using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Shop;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>Offers a festival's pass and shows the prizes that it opens. Open it with the festival.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivitySpecialTipPanel.prefab")]
public sealed class ActivityPurchaseTipPanel : UIItem
{
    [Component("/")]
    public Animation Ani = null!;

    [Component("PanelBG/Text")]
    public UIText Description = null!;

    [SubView("PanelBG/ScrollRect/Viewport/Content")]
    public UILayoutGroup<ActivitySpecialTipItem> ItemLayout = null!;

    [Component("PanelBG/ButtonPurchase/TextCost")]
    public UIText TextCost = null!;

    private ActivityObj _actObj = null!;
    private TreasureBoxSpecialTipPanel? _specialTipPanel;
    private Action? _closeAction;
    private Func<Task>? _rechargeFuc;
    private bool _isClick;

    /// <param name="rechargeFunc">Opens the diamond shop for a player who has too few.</param>
    public void SetCallback(Action closeAction, Func<Task> rechargeFunc) => (_closeAction, _rechargeFuc) = (closeAction, rechargeFunc);

    public void PlayAnimation(bool isShow) => Ani.Play(isShow ? ShopWindow.ShowClip : ShopWindow.HideClip);

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => _isClick ? Task.CompletedTask : CloseSelf();

    [ComponentEvent("PanelBG/ButtonPurchase", ViewEventType.ButtonClick)]
    public async Task OnPurchaseButtonClick()
    {
        if (_isClick || !GetModule<ActivityModule>().IsPassOnSale(_actObj))
            return;
        if (GetModule<ShopModule>().CouldBuy(ResourceType.Diamond, _actObj.PayCost))
        {
            GetModule<ActivityModule>().Purchase(_actObj.ActivityId);
            await CloseSelf();
        }
        else if (_rechargeFuc != null)
        {
            _isClick = true;
            PlayAnimation(false);
            await _rechargeFuc();
            _isClick = false;
        }
    }

    /// <summary>Shows what a chest among the prizes may hold. The preview is a sibling of this window, because this window fades out with all its children.</summary>
    [Event(EventIdDef.ShowTipInfo)]
    public async Task ShowTip(IEvent e)
    {
        if (_isClick || !e.TryGetContext(out int goodsId))
            return;
        if (_specialTipPanel == null)
            _specialTipPanel = await CreateSubView<TreasureBoxSpecialTipPanel>(Transform.Parent);
        _specialTipPanel?.InitInfo(goodsId);
        _specialTipPanel?.SetVisible(true);
        PlayAnimation(false);
    }

    [Event(EventIdDef.CloseSpecialTipPanel)]
    public void CloseSpecialInfoWindowEvent(IEvent e) => PlayAnimation(true);

    protected override Task<bool> OnOpen(object? context)
    {
        _actObj = (ActivityObj)context!;
        TextCost.Value = $"{_actObj.PayCost}";
        Description.SetLocalizeId(_actObj.IsBeforeEnd ? "ID_FEST_PASS_TEXT" : "ID_FEST_PASS_LAST");
        ItemLayout.SetItemEnabledAction((cell, i) => cell.Open(_actObj.AwardList[i]));
        ItemLayout.ItemCount = _actObj.AwardList.Count;
        ItemLayout.ForceRebuildItems(immediately: false);
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _specialTipPanel?.Recycle();
        return base.OnClose();
    }

    private async Task CloseSelf()
    {
        _isClick = true;
        ActivityModule.EndLastOffer(_actObj);
        await AnimationUtils.PlayPanelCloseAnimation(Transform, GetDestroyCancellationToken());
        _closeAction?.Invoke();
        Recycle();
    }
}
