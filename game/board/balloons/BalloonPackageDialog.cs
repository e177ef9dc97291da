using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Shop;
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
    private Func<int, Task<bool>>? _buyAction;
    private Action? _cancelAction;

    private PriceTag Price => field ??= new(TextNumber, ImageResIcon, LoadAsset<Sprite>);

    /// <summary>Only one of the callbacks succeeds, and only once. The dialog stays open when the buy callback returns false.</summary>
    public void SetMakeSureAndCancelCallBack(Action cancelAction, Func<int, Task<bool>> buyAction) =>
        (_cancelAction, _buyAction) = (cancelAction, buyAction);

    public void UpdateView()
    {
        ImageIcon.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(_goodsId));
        Price.Show(BalloonPackageModule.GetPrice(_goodsId));
    }

    [ComponentEvent("SafeArea/ImageBG/ButtonBuy", ViewEventType.ButtonClick)]
    public Task OnBtnBuyClick() =>
        Choose(async () => _buyAction != null && Price.Covers(BalloonPackageModule.GetPrice(_goodsId)) && await _buyAction(_goodsId));

    [ComponentEvent("SafeArea/ImageBG/ImageTitleBG/ButtonClose", ViewEventType.ButtonClick)]
    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() =>
        Choose(() =>
        {
            _cancelAction?.Invoke();
            return Task.FromResult(true);
        });

    [Event(EventIdDef.ClosePanel)]
    public Task OnClosePanel(IEvent e) => OnBtnCloseClick();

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
