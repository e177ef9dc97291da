using Hotfix.Game.UI.Castle;

namespace Hotfix.Game.UI.Popup;

/// <summary>The question mark at a foundation, which opens its help. Open it with the foundation.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/CastleFoundationQuestionPopup.prefab")]
public sealed class CastleFoundationQuestionPopup : ItemPopup
{
    [ComponentEvent("Image", ViewEventType.ButtonClick)]
    public Task OnBtnViewClick() => CreateTopView<CastleHelpDialog>(GetDestroyCancellationToken(), Entity);
}
