using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Setting;

/// <summary>Exchanges an invite code for a reward. Open it with a <see cref="SettingDataContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Setting/Prefabs/InviteCodeDialog.prefab")]
public sealed class InviteCodeDialog : SettingSubDialog
{
    [Component("SafeArea/PanelBG/InputField")]
    public UIInputField InputField = null!;

    private readonly PlayerModule _playerModule = GetModule<PlayerModule>();
    private SettingDataContext _anchors = null!;
    private Action<ulong>? _handler;
    private bool _isClickExchange;

    /// <param name="handler">Receives the id of the reward bubble, and must move that bubble to the board later.</param>
    public void SetHandler(Action<ulong> handler) => _handler = handler;

    [ComponentEvent("SafeArea/PanelBG/ExchangeButton", ViewEventType.ButtonClick)]
    public async Task OnBtnExchangeClick()
    {
        if (_isClickExchange || IsClosing || InputField.Text.Length == 0)
            return;
        _isClickExchange = true;
        string code = InputField.Text;
        ulong? bubbleId = await ServerGift.Claim(
            () => _playerModule.ExchangeInviteCode(code),
            this,
            _anchors.BubblePos,
            _anchors.EffectPos
        );
        _isClickExchange = false;
        if (bubbleId == null)
            return;
        _handler?.Invoke(bubbleId.Value);
        if (Object != null)
            await CloseSelf();
    }

    protected override Task<bool> OnOpen(object? context)
    {
        _anchors = (SettingDataContext)context!;
        return base.OnOpen(context);
    }
}
