using Hotfix.Game.Modules.Setting;

namespace Hotfix.Game.UI.Popup;

/// <summary>Offers to switch off the confirmation for collecting items that could still be merged.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GoodsCollectPopup.prefab")]
[UIView(UILevel.Dialog)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed class GoodsCollectPopup : ChoicePanel
{
    private readonly SettingModule _settingModule = GetModule<SettingModule>();
    private Action? _closeFunc;

    /// <summary>The callback runs after the close animation, whatever the answer was.</summary>
    public void SetCloseFunc(Action callback) => _closeFunc = callback;

    [ComponentEvent("SafeArea/PanelBG/GroupButton/ButtonRed", ViewEventType.ButtonClick)]
    public Task OnBtnCancelClick() => CloseSelf(stopsAsking: false);

    [ComponentEvent("SafeArea/PanelBG/GroupButton/ButtonGreen", ViewEventType.ButtonClick)]
    public Task OnBtnUseClick() => CloseSelf(stopsAsking: true);

    protected override async Task PlayClose()
    {
        await base.PlayClose();
        _closeFunc?.Invoke();
    }

    private Task CloseSelf(bool stopsAsking) =>
        Choose(() =>
        {
            if (stopsAsking && _settingModule.IsGoodsCollectOn())
                GameEvents.Dispatch(EventIdDef.SettingGoodsCollect, false);
            return Task.FromResult(true);
        });
}
