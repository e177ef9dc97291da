using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Activities;
using Hotfix.Game.UI.Album;
using Hotfix.Game.UI.Mailbox;
using Hotfix.Game.UI.Setting;
using Hotfix.Game.UI.Travel;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

// The buttons and what opens behind them.
public abstract partial class HomePage
{
    private readonly Dictionary<SceneObject, Type> _windows = [];
    private MailPanel? _mailPanel;
    private PhotoGoodsInfoDialog? _photoGoodsInfoDialog;

    /// <summary>Each opens once; a second tap comes before it is there.</summary>
    private bool _isMailOpening,
        _isGoodsInfoOpening;

    [ComponentEvent("PanelBG/PanelTop/ButtonContent/ButtonSetting", ViewEventType.ButtonClick)]
    public Task OnBtnSettingClick() => OpenWindow(ButtonSetting);

    [ComponentEvent("PanelBG/PanelRightBottom/ImageHorButtonContent/ButtonGoTo", ViewEventType.ButtonClick)]
    public Task OnBtnGoToClick() => OpenWindow(ButtonGoTo);

    [ComponentEvent("PanelBG/PanelGift/DailyGiftContent/ImageBG", ViewEventType.ButtonClick)]
    public Task OnBtnDailyGiftClick() => OpenWindow(DailyGiftContent);

    [ComponentEvent("PanelBG/PanelTop/ButtonContent/ButtonMail", ViewEventType.ButtonClick)]
    public async Task OnBtnMailClick()
    {
        if (_mailPanel != null || _isMailOpening)
            return;
        _isMailOpening = true;
        try
        {
            AnimationUtils.ResetAndPlay(ButtonMail.Transform);
            await GetModule<MailModule>().InitMailList();
            if (Object != null)
                _mailPanel = await CreateTopView<MailPanel>(GetDestroyCancellationToken());
        }
        finally
        {
            _isMailOpening = false;
        }
    }

    /// <summary>A long press on an item of the board.</summary>
    [Event(EventIdDef.PressShowHandBookInfo)]
    public async Task OnShowHandBookInfo(IEvent e)
    {
        if (_photoGoodsInfoDialog != null || _isGoodsInfoOpening)
            return;
        if (!e.TryGetContext<GoodsEntity>(out var item) || GetModule<PhotoAlbumModule>().TryGetState(item.GoodsId) == -1)
            return;
        _isGoodsInfoOpening = true;
        try
        {
            _photoGoodsInfoDialog = await CreateTopView<PhotoGoodsInfoDialog>(GetDestroyCancellationToken(), item);
        }
        finally
        {
            _isGoodsInfoOpening = false;
        }
    }

    [Event(SysEventIdDef.GoodsMoving)]
    public void OnClosePhotoGoodsInfoDialog(IEvent e) => _photoGoodsInfoDialog?.Recycle();

    /// <summary>Says what each button opens.</summary>
    protected virtual void InitWindows()
    {
        SetWindow(ButtonSetting, typeof(SettingPanel));
        SetWindow(ButtonGoTo, typeof(TravelDialog));
        SetWindow(DailyGiftContent, typeof(DailyGiftWindow));
    }

    protected void SetWindow(SceneObject button, Type window) => _windows[button] = window;

    /// <summary>The button of a tool is off while the tool is out on the board. The event says whether it is back.</summary>
    protected static void SetToolButton(SceneObject button, IEvent e) =>
        button.GetComponent<UIButton>()!.Interactable = e.TryGetContext<bool>(out var isBack) && isBack;

    protected Task<View?> OpenWindow(SceneObject button)
    {
        AnimationUtils.ResetAndPlay(button.Transform);
        return CreateTopView(_windows[button], GetDestroyCancellationToken());
    }
}
