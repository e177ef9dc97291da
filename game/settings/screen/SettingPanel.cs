/*
 * Fills the settings controls from SettingModule and PlayerModule and hands the player's changes
 * back to them. OnOpen sets the controls once and then calls InitAccount for the account section.
 * Later changes come as events: a new icon, another language or a decision about goods collection
 * refreshes just what depends on it. The icon, language and invite code dialogs open as sub-views
 * on this panel's transform. _collectPopup links the collect toggle with its confirmation and
 * blocks the toggle while that is open.
 */
using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.Modules.Setting;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Hotfix.Game.UI.Popup;
using Ostrel.UI;

namespace Hotfix.Game.UI.Setting;

/// <summary>The settings window: head icon, name, switches, language and invite code.</summary>
[Asset("Assets/Bundles/UI/UIView/Setting/Prefabs/SettingPanel.prefab")]
[UIView(UILevel.Window)]
[Sound(SoundIdDef.UIOpen, SoundIdDef.UIClose)]
public sealed partial class SettingPanel : ServerGiftPanel
{
    /// <summary>
    /// Must stay a constant, because attribute arguments are built from it.
    /// </summary>
    private const string Page = "SafeArea/Setting";

    [Component(Page + "/ButtonHeadBG/Mask/Icon")]
    public UIImage Icon = null!;

    [Component(Page + "/MusicSetting/ToggleMusic")]
    public UIToggle MusicToggle = null!;

    [Component(Page + "/MusicSetting/ToggleSound")]
    public UIToggle SoundToggle = null!;

    [Component(Page + "/MusicSetting/ToggleCollect")]
    public UIToggle CollectToggle = null!;

    [Component(Page + "/ButtonLanguage/Text")]
    public UIText LanguageText = null!;

    [Component(Page + "/InputName")]
    public UIInputField InputName = null!;

    [Component(Page + "/InputId")]
    public UIInputField InputUserId = null!;

    [Component("SafeArea/ImageBG")]
    public UIButtonGroup SettingGroup = null!;

    [SubView("SafeArea/Community/ScrollView/Viewport/Content")]
    public UILayoutGroup<CommunityItem> CommunityGroup = null!;

    [GameObject(Page)]
    public SceneObject SettingObj = null!;

    [GameObject("SafeArea/Community")]
    public SceneObject CommunityObj = null!;

    [GameObject("SafeArea/BubblePos")]
    public SceneObject BubblePos = null!;

    [GameObject("SafeArea/EffectPos")]
    public SceneObject EffectPos = null!;

    private readonly SettingModule _settingModule = GetModule<SettingModule>();
    private readonly PlayerModule _playerModule = GetModule<PlayerModule>();
    private readonly string _userId = HotfixApp.Instance().GetNetworkManager().GetPlayerUID();
    /// <summary>
    /// Null while no confirmation is open. OnCollectChange ignores the toggle as long as it is set.
    /// </summary>
    private GoodsCollectPopup? _collectPopup;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("SafeArea/ImageBG/ButtonClose", ViewEventType.ButtonClick)]
    public Task OnBtnCloseClick() => CloseSelf();

    [ComponentEvent(Page + "/ButtonHeadBG", ViewEventType.ButtonClick)]
    public Task OnButtonUserIconClick() => CreateSubView<SettingIconDialog>(Transform);

    [ComponentEvent(Page + "/InputName/ButtonEdit", ViewEventType.ButtonClick)]
    public void OnButtonEditNameClick() => InputName.Select();

    /// <summary>Afterwards the field shows the stored name: the new one, its truncated form, or the old one after a failure.</summary>
    [ComponentEvent(Page + "/InputName", ViewEventType.InputFieldEndEdit)]
    public async Task OnInputNameEndEdit(string content)
    {
        await _playerModule.SetUserName(content);
        // The panel may have closed while the name was being stored, so the field is touched only
        // if the object still exists.
        if (Object != null)
            InputName.Text = _playerModule.GetUserName();
    }

    [ComponentEvent(Page + "/InputId/ButtonCopy", ViewEventType.ButtonClick)]
    public async Task OnButtonCopyUserIdClick()
    {
        await TipDialog.Show("ID_SETTING_COPY_UID", GetDestroyCancellationToken());
        // The clipboard gets the bare id, while the field shows it inside a localized text.
        GameLoop.Current.Services.Window.Clipboard = _userId;
    }

    [ComponentEvent(Page + "/MusicSetting/ToggleMusic", ViewEventType.ToggleValueChange)]
    public void OnMusicChange(bool isOn) => _settingModule.MusicChange(isOn);

    [ComponentEvent(Page + "/MusicSetting/ToggleSound", ViewEventType.ToggleValueChange)]
    public void OnSoundChange(bool isOn) => _settingModule.SoundChange(isOn);

    /// <summary>Switching on applies at once. Switching off resets the toggle and asks for confirmation first.</summary>
    [ComponentEvent(Page + "/MusicSetting/ToggleCollect", ViewEventType.ToggleValueChange)]
    public async Task OnCollectChange(bool isOn)
    {
        if (_collectPopup != null)
            return;
        bool wasOn = _settingModule.IsGoodsCollectOn();
        Logger.Info("isOn: {0}, CollectToggle.isOn: {1}, IsCoolectOn: {2}", isOn, CollectToggle.IsOn, wasOn);
        // Only a change from on to off gets past this. With isOn true the setting is stored at
        // once; with isOn and wasOn both false there is nothing to confirm, and false is stored
        // again.
        if (isOn || !wasOn)
        {
            _settingModule.GoodsCollectChange(isOn);
            return;
        }
        // Shows the stored value again until the player confirms. Should the assignment raise the
        // change event, it arrives with isOn true, which only stores on once more and opens no
        // popup.
        CollectToggle.IsOn = true;
        _collectPopup = await CreateTopView<GoodsCollectPopup>(GetDestroyCancellationToken());
        // The callback clears _collectPopup. Without it the field would stay set, and later
        // toggles would be ignored.
        _collectPopup?.SetCloseFunc(OnGoodsCollectPopupPanelClose);
    }

    [ComponentEvent(Page + "/ButtonLanguage", ViewEventType.ButtonClick)]
    public Task OnBtnLanguageClick() => CreateSubView<SetiingLanguageDialog>(Transform);

    [ComponentEvent(Page + "/ButtonInviteCode", ViewEventType.ButtonClick)]
    public async Task OnButtonInviteCodeClick()
    {
        Logger.Info("OnButtonInviteCodeClick");
        var dialog = await CreateSubView<InviteCodeDialog>(Transform, new SettingDataContext(BubblePos.Transform, EffectPos.Transform));
        // The handler is attached once the dialog is open; it receives the id of the reward bubble
        // after a successful exchange.
        dialog?.SetHandler(OnAddBubble);
    }

    [Event(EventIdDef.SettingGoodsCollect)]
    public void SettingGoodsCollect(IEvent e)
    {
        // An event that carries no bool is ignored.
        if (e.TryGetContext(out bool isOn))
            CollectChange(isOn);
    }

    [Event(EventIdDef.ChangeUserIcon)]
    public void OnUserIconChanged(IEvent e) => RefreshUserIcon();

    [Event(EventIdDef.GameLanguageChange)]
    public void OnChangeLanguage(IEvent e)
    {
        // The language title and the user id line are set as finished strings, so they have to be
        // built again in the new language.
        ModifyLanguageButtonText();
        RefreshCommunity();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        // The names cross here: the module's sound is the music toggle, and its sound effect is
        // the sound toggle.
        MusicToggle.IsOn = _settingModule.IsSoundOn();
        SoundToggle.IsOn = _settingModule.IsSoundEffectOn();
        CollectToggle.IsOn = _settingModule.IsGoodsCollectOn();
        InputName.Text = _playerModule.GetUserName();
        ModifyLanguageButtonText();
        RefreshUserIcon();
        SettingGroup.OnSelectedChanged.Add(OnGroupSelected);
        // Called directly so that the right page shows from the start, without waiting for a tab
        // to change.
        OnGroupSelected(0);
        RefreshCommunity();
        InitAccount();
        return base.OnOpen(context);
    }

    /// <summary>The community page has no tab of its own, so every tab shows the settings.</summary>
    private void OnGroupSelected(int index) => (SettingObj.Active, CommunityObj.Active) = (true, false);

    private void ModifyLanguageButtonText()
    {
        // A language without a title gives an empty label instead of an exception.
        LanguageText.Value = LanguageDef.LanguageTitleDic.GetValueOrDefault(_settingModule.GetCurrentLanguage(), "");
        InputUserId.Text = LocalizationUtils.GetLocalizedText("ID_SETTING_TEXT_USER_ID", _userId);
    }

    private void RefreshUserIcon()
    {
        string path = _playerModule.GetNpcIconPath(_playerModule.GetUserHeadId());
        // Without a path the previous icon stays, and only a warning is logged.
        if (string.IsNullOrWhiteSpace(path))
            Logger.Warning(LogTagDef.UI, "RefreshUserIcon invalid iconPath!iconPath is empty");
        else
            Icon.Sprite = LoadAsset<Sprite>(path);
    }

    /// <summary>
    /// Rebuilds the rows from the module: a count of 3 asks for the links 0, 1 and 2, and each row
    /// is then opened with its own link.
    /// </summary>
    private void RefreshCommunity() =>
        CommunityGroup.Show(
            [.. Enumerable.Range(0, _settingModule.GetCommunityCount()).Select(_settingModule.GetCommunity)],
            OnCommunityItemOpen
        );

    private static Task OnCommunityItemOpen(CommunityItem item, CommunityContext? link) => item.Open(link);

    private void OnGoodsCollectPopupPanelClose() => _collectPopup = null;

    private void CollectChange(bool isOn)
    {
        // Stored before the toggle moves. If the assignment raises the change event for off,
        // OnCollectChange finds off already stored and does not ask again.
        _settingModule.GoodsCollectChange(isOn);
        CollectToggle.IsOn = isOn;
    }
}
