using Hotfix.Game.Modules.Setting;
using Ostrel.UI;

namespace Hotfix.Game.UI.Setting;

/// <summary>Lists the languages in the order of <see cref="LanguageType"/>. A choice applies at once, and the dialog stays open.</summary>
[Asset("Assets/Bundles/UI/UIView/Setting/Prefabs/SettingLanguageDialog.prefab")]
public sealed class SetiingLanguageDialog : SettingSubDialog
{
    [Component("SafeArea/PanelBG/GroupLanguage")]
    public UIButtonGroup ButtonGroup = null!;

    private readonly SettingModule _settingModule = GetModule<SettingModule>();

    [ComponentEvent("SafeArea/PanelBG/GroupLanguage", ViewEventType.ButtonSelectedChange)]
    public void OnSelectedLanguageChange(int index) => _settingModule.ChangeLanguage((LanguageType)index);

    protected override Task<bool> OnOpen(object? context)
    {
        ButtonGroup.SelectIndex((int)_settingModule.GetCurrentLanguage());
        return base.OnOpen(context);
    }
}
