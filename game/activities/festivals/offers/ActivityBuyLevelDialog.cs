using Hotfix.Game.Modules;
using Hotfix.Game.UI.Common.ItemIcon;
using Ostrel.UI;

namespace Hotfix.Game.UI.Activities;

/// <summary>Offers one more step of a festival that has ended. Open it with the festival.</summary>
[Asset(ActivityModule.ActivityPrefabDir + "ActivityBuyLevelDialog.prefab")]
[UIView(UILevel.Dialog)]
public sealed class ActivityBuyLevelDialog : ShopWindow
{
    [Component("PanelBG/Buttons/ButtonBuy/TextPrice")]
    public UIText TextPrice = null!;

    [SubView("PanelBG/Present")]
    public ItemIcon Present = null!;

    private readonly ActivityModule _activityModule = GetModule<ActivityModule>();
    private ActivityObj _actObj = null!;
    private int _nextIndex;
    private Action? _closeAction;
    private Func<Task>? _rechargeFuc;

    private int Price => _actObj.AwardList[_nextIndex - 1].Level;

    /// <param name="rechargeFunc">Opens the diamond shop for a player who has too few.</param>
    public void SetCallback(Action closeAction, Func<Task> rechargeFunc) => (_closeAction, _rechargeFuc) = (closeAction, rechargeFunc);

    [ComponentEvent("PanelBG/Buttons/ButtonBuy", ViewEventType.ButtonClick)]
    public Task OnBuyClick() => Choose(Buy);

    [ComponentEvent("PanelBG/Buttons/ButtonCancel", ViewEventType.ButtonClick)]
    [ComponentEvent("PanelBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnCancelClick() => ClosePanel();

    protected override async Task<bool> OnOpen(object? context)
    {
        _actObj = (ActivityObj)context!;
        _nextIndex = _activityModule.GetNextIndex(_actObj.ActivityId);
        if (_nextIndex < 1 || _nextIndex >= _actObj.AwardList.Count)
            return false;
        TextPrice.Value = $"{Price}";
        var step = _actObj.AwardList[_nextIndex];
        await Present.Refresh(ItemIconContext.FromConfig(ItemIconType.Goods, step.Award, step.Amount));
        return await base.OnOpen(context);
    }

    protected override async Task PlayClose()
    {
        ActivityModule.EndLastOffer(_actObj);
        await base.PlayClose();
        _closeAction?.Invoke();
    }

    private async Task<bool> Buy()
    {
        if (GetModule<ShopModule>().CouldBuy(ResourceType.Diamond, Price))
        {
            _activityModule.BuyLevel(_actObj.ActivityId, _nextIndex);
            return true;
        }
        if (_rechargeFuc != null)
        {
            PlayAnimation(false);
            await _rechargeFuc();
        }
        return false;
    }
}
