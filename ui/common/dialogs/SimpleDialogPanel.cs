using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Common.Dialogs;

/// <summary>
/// A dialog with a green confirm and a red cancel button; the close button cancels. Open it with a <see cref="DialogContext"/>.
/// </summary>
[Asset("Assets/Bundles/UI/UICommon/Dialogs/Prefabs/SimpleDialog.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class SimpleDialogPanel : UIPanel
{
    [Component("SafeArea/PanelBG/TextTitle")]
    public UIText Title = null!;

    [Component("SafeArea/PanelBG/TextContent")]
    public UIText Content = null!;

    [Component("SafeArea/PanelBG/GroupButton/ButtonRed/Text")]
    public UIText RedButtonText = null!;

    [Component("SafeArea/PanelBG/GroupButton/ButtonGreen/Text")]
    public UIText GreenButtonText = null!;

    [GameObject("SafeArea/PanelBG/GroupButton/ButtonRed")]
    public SceneObject RedObj = null!;

    private Func<bool>? _redButtonClick,
        _greenButtonClick;
    private bool _playsCloseAnimation,
        _closesOutside;

    /// <summary>Set once a click is accepted, so that taps during the close animation are ignored.</summary>
    private bool _isClicked;

    /// <summary>Sets the button's callback. If it returns false, the dialog stays open.</summary>
    public void SetRedButtonClickListener(Func<bool> callback) => _redButtonClick = callback;

    /// <inheritdoc cref="SetRedButtonClickListener"/>
    public void SetGreenButtonClickListener(Func<bool> callback) => _greenButtonClick = callback;

    public void SetCloseAnimation(bool plays) => _playsCloseAnimation = plays;

    public void SetRedButtonShow(bool isShown) => RedObj.Active = isShown;

    /// <summary>When set, a tap outside the dialog closes it without running a callback.</summary>
    public void SetOutOfTouchClosure(bool closes) => _closesOutside = closes;

    [ComponentEvent("SafeArea/PanelBG/GroupButton/ButtonRed", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UICancel)]
    [ComponentEvent("SafeArea/PanelBG/ButtonClose", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UICancel)]
    public Task OnRedButtonClick() => Click(_redButtonClick);

    [ComponentEvent("SafeArea/PanelBG/GroupButton/ButtonGreen", ViewEventType.ButtonClick, audioCfgId: SoundIdDef.UIConfirm)]
    public Task OnGreenButtonClick() => Click(_greenButtonClick);

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    public Task OnButtonCloseClick() => _closesOutside ? Click(null) : Task.CompletedTask;

    protected override Task<bool> OnOpen(object? context)
    {
        var texts = (DialogContext)context!;
        (Title.Value, Content.Value, RedButtonText.Value, GreenButtonText.Value) = (
            texts.Title,
            texts.Content,
            texts.RedBtnText,
            texts.GreenBtnText
        );
        return base.OnOpen(context);
    }

    private async Task Click(Func<bool>? callback)
    {
        if (_isClicked)
            return;
        _isClicked = true;
        bool closes = false;
        try
        {
            closes = callback?.Invoke() ?? true;
        }
        finally
        {
            _isClicked = closes;
        }
        if (closes)
            await CloseSelf();
    }

    private async Task CloseSelf()
    {
        if (_playsCloseAnimation)
            await AnimationUtils.PlayPanelCloseAnimation(Transform, GetDestroyCancellationToken());
        Recycle();
    }
}
