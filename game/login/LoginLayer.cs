using GameEngine;
using Hotfix.Game.Modules.Login;
using Ostrel.UI;

namespace Hotfix.Game.UI.Login;

/// <summary>The title screen, with the login buttons of the configured channel.</summary>
[Asset("Assets/Bundles/UI/UIView/Login/Prefabs/LoginLayer.prefab")]
[UIView(UILevel.Layer, fullScreen: true)]
[BackgroundMusic(MusicIdDef.Login)]
public sealed partial class LoginLayer : UILayer
{
    private const string PrivacyReadPerfKey = "PrivacyReadPerfKey";

    /// <summary>The machine code, which testers may change.</summary>
    [Component("SafeArea/InputField")]
    public UIInputField InputField = null!;

    [GameObject("SafeArea/Privacy")]
    public SceneObject Privacy = null!;

    [Component("SafeArea/Privacy/ToggleRead")]
    public UIToggle ToggleRead = null!;

    [GameObject("SafeArea/Privacy/ButtonPrivacy")]
    public SceneObject ButtonPrivacy = null!;

    /// <summary>Replaces the privacy link with plain text when the link has no address.</summary>
    [GameObject("SafeArea/Privacy/TextPrivacy")]
    public SceneObject TextPrivacy = null!;

    /// <summary>A second row for the same agreement, which no channel shows at present.</summary>
    [GameObject("SafeArea/Privacy2")]
    public SceneObject Privacy2 = null!;

    private static string PrivacyUrl => Sdk.GetStringValue("privacy", "privacyUrl");
    private static string Channel => GameApp.Instance().GetGameConfig().channel;
    private static IUIManager UI => HotfixApp.Instance().GetUIManager();

    [ComponentEvent("SafeArea/Privacy/ToggleRead", ViewEventType.ToggleValueChange)]
    public void ToggleReadChange(bool isRead)
    {
        PlayerPrefsUtils.SetInt(PrivacyReadPerfKey, isRead ? 1 : 0);
        PlayerPrefsUtils.Save();
    }

    [ComponentEvent("SafeArea/Privacy/ButtonPrivacy", ViewEventType.ButtonClick)]
    public void OnButtonPrivacyClicked() => Links.Open(PrivacyUrl);

    [ComponentEvent("SafeArea/Privacy2/ToggleRead", ViewEventType.ToggleValueChange)]
    public void Toggle2ReadChange(bool isRead) => ToggleReadChange(isRead);

    [ComponentEvent("SafeArea/Privacy2/ButtonPrivacy", ViewEventType.ButtonClick)]
    public void OnButtonPrivacy2Clicked() => OnButtonPrivacyClicked();

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        InputField.Object.Active = GameApp.Instance().GetGameConfig().release == 0;
        InputField.Text = LoginModule.GetLoginInfo();
        Privacy.Active = ChannelDef.IsTAZULogin(Channel);
        Privacy2.Active = false;
        ButtonPrivacy.Active = Links.CanOpen(PrivacyUrl);
        TextPrivacy.Active = !ButtonPrivacy.Active;
        ReadPrivacyState();
        InitLogin();
        Logger.Info(LogTagDef.View, "On LoginLayer Open");
        return true;
    }

    private void ReadPrivacyState()
    {
        int state = PlayerPrefsUtils.GetInt(PrivacyReadPerfKey);
        Logger.Info(LogTagDef.View, "Read player privacy read state: {0}", state);
        ToggleRead.IsOn = state == 1;
    }

    /// <summary>Channels with a platform login require the player to accept the privacy agreement first.</summary>
    private bool ValidateAndAlertPrivacyReadState()
    {
        if (!ChannelDef.IsTAZULogin(Channel) || ToggleRead.IsOn)
            return true;
        UI.AddTextNotificationId("ID_LOGIN_PLEASE_READ_PRIVACY_FIRST");
        Logger.Warning(LogTagDef.View, "Player has not read privacy agreement.");
        return false;
    }
}
