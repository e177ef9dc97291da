using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Scenes.Board;

namespace Hotfix.Game.UI.Activities;

/// <summary>
/// The page of one gift pack, among others or in a window of its own. A festival's pack shows two large pictures, asks before it is bought and
/// thanks afterwards. Open it with the pack.
/// </summary>
[Asset(PathDef.TimeLimitGiftPrefabDir + "GiftPage1.prefab")]
public sealed class TimeLimitGiftPage : GiftPage
{
    [SubView("GiftItemB1")]
    public SpecialGiftItem GiftItemB1 = null!;

    [SubView("GiftItemB2")]
    public SpecialGiftItem GiftItemB2 = null!;

    [GameObject("QuestionBtn")]
    public SceneObject QuestionBtn = null!;

    [GameObject("Clock")]
    public SceneObject Clock = null!;

    private readonly TimeLimitGiftModule _timeLimitGiftModule = GetModule<TimeLimitGiftModule>();
    private TimeLimitGiftObj _item = null!;
    private GiftConfirmDialog? _dialog;

    /// <summary>Closes the window of a page that is shown alone. When it is null, the page raises the close event of the paged window.</summary>
    public Action? CloseAction { get; set; }

    protected override List<Reward> Rewards => _item.RewardList;
    protected override long LeftTime => _item.LeftTime;
    protected override bool IsBeingPurchased => _timeLimitGiftModule.GiftIdBeingPurchased == _item.GiftId;
    protected override BubbleFromPart From => BubbleFromPart.TimeLimitGift;

    private Transform GiftItemB1Trans => GiftItemB1.MainImage.Transform;
    private bool IsActGift => _item.GiftClass == TimeLimitGiftClass.ActGift;

    [ComponentEvent("PurchaseBtn", ViewEventType.ButtonClick)]
    public async Task OnBtnPurchaseClick()
    {
        if (!IsActGift)
            await OnPurchase();
        else if (GoBought.Active)
            await CreateTopView<GiftBuyDialog>(GetDestroyCancellationToken(), _item);
        else if (_dialog == null)
        {
            _dialog = await CreateTopView<GiftConfirmDialog>(GetDestroyCancellationToken(), _item);
            _dialog?.SetHandler(OnPurchase, OnCloseConfirmDialog);
        }
    }

    [ComponentEvent("QuestionBtn", ViewEventType.ButtonClick)]
    public Task OnBtnQuestionClick() => CreateTopView<GiftQuestionDialog>(GetDestroyCancellationToken(), context: TextTitle.Value);

    /// <summary>Shows the pack as bought. The event is raised when the order ships, even if the following upload fails.</summary>
    [Event(EventIdDef.GiftPurchaseSuccess)]
    public void OnGiftPurchaseSuccess(IEvent e)
    {
        if (!e.TryGetContext(out int giftId) || giftId != _item.GiftId)
            return;
        if (IsActGift)
            PurchaseDisableBuy();
        else
            PurchaseDisable();
        _dialog?.CloseSelf().Forget();
    }

    /// <summary>The energy of a pack would be lost on an island that closes.</summary>
    [Event(EventIdDef.ClosePanel)]
    public void OnClosePanel(IEvent e)
    {
        if (_timeLimitGiftModule.GiftIdBeingPurchased == 0)
            CloseWindow();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _item = (TimeLimitGiftObj)context!;
        ShowOffer(_item.Name, _item.Desc, _item.DiscountTag, _item.PayId, _item.Price);
        Clock.Active = TimeText.Object.Active = _item.GiftClass != TimeLimitGiftClass.OnceGift;
        ItemLayout.SetActive(!IsActGift);
        GiftItemB1.Object.Active = GiftItemB2.Object.Active = QuestionBtn.Active = IsActGift;
        if (IsActGift)
        {
            GiftItemB1.SetData(_item, 1);
            GiftItemB2.SetData(_item, 2);
        }
        if (_timeLimitGiftModule.IsBoughtActGift(_item))
            PurchaseDisableBuy();
        else
            PurchaseEnable();
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        _dialog?.Recycle();
        return base.OnClose();
    }

    protected override Transform GetStart(int index) => IsActGift ? GiftItemB1Trans : base.GetStart(index);

    protected override void CloseWindow()
    {
        if (CloseAction != null)
            CloseAction();
        else
            GameEvents.Dispatch(EventIdDef.TimeLimitGiftClose);
    }

    private async Task OnPurchase()
    {
        if (!await _timeLimitGiftModule.Purchase(_item.GiftId, BubblePos.Position) || Object == null)
            return;
        PurchaseSuccess();
        if (IsActGift)
            await CreateTopView<GiftBuyDialog>(_timeLimitGiftModule.GetDestroyToken(), _item);
    }

    /// <summary>Shows a festival's pack as bought; its button stays enabled and opens the thank-you dialog.</summary>
    private void PurchaseDisableBuy()
    {
        PurchaseDisable();
        PurchaseBtn.Interactable = true;
        TextInfo.SetLocalizeId("ID_7000046");
    }

    private void OnCloseConfirmDialog() => _dialog = null;
}
