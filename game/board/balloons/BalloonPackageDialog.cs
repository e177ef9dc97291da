using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Popup;

/// <summary>Shows what a balloon offers and its price; the balloon does the buying. Open it with the goods id.</summary>
[Asset("Assets/Bundles/UI/UIView/BalloonPackage/Prefabs/BalloonPackageDialog.prefab")]
[UIView(UILevel.Window)]
public sealed class BalloonPackageDialog : ChoicePanel
{
    [Component("SafeArea/ImageBG/ImageIcon")]
    public UIImage ImageIcon = null!;

    [Component("SafeArea/ImageBG/ButtonBuy/TextNumber")]
    public UIText TextNumber = null!;

    [Component("SafeArea/ImageBG/ButtonBuy/Image")]
    public UIImage ImageResIcon = null!;

    private int _goodsId;
    private TimePrice _shownPrice;
    private Func<int, Task<bool>>? _buyAction;
    private Action? _cancelAction;

    /// <summary>Only one of the callbacks succeeds, and only once. The dialog stays open when the buy callback returns false.</summary>
    public void SetMakeSureAndCancelCallBack(Action cancelAction, Func<int, Task<bool>> buyAction) =>
        (_cancelAction, _buyAction) = (cancelAction, buyAction);

    public void UpdateView()
    {
        var price = _shownPrice = BalloonPackageModule.GetPrice(_goodsId);
        ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(_goodsId));
        TextNumber.Value = $"{price.Count}";
        ImageResIcon.Sprite = LoadAsset<Sprite>(price.IconPath);
    }

    [ComponentEvent("SafeArea/ImageBG/ButtonBuy", ViewEventType.ButtonClick)]
    public Task OnBtnBuyClick() =>
        Choose(() =>
        {
            if (BalloonPackageModule.GetPrice(_goodsId) == _shownPrice)
                return _buyAction?.Invoke(_goodsId) ?? Task.FromResult(false);
            UpdateView(); // the currency festival has begun or ended since
            return Task.FromResult(false);
        });

    [ComponentEvent("SafeArea/ImageBG/ImageTitleBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() =>
        Choose(() =>
        {
            _cancelAction?.Invoke();
            return Task.FromResult(true);
        });

    protected override async Task<bool> OnOpen(object? context)
    {
        _goodsId = (int)context!;
        return await base.OnOpen(context) && await Refresh();
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        UpdateView();
        return base.OnRefresh(context);
    }
}
