using Hotfix.Game.UI.Castle;

namespace Hotfix.Game.UI.Popup;

/// <summary>The question mark at a foundation, which opens its help. Open it with the foundation.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/CastleFoundationQuestionPopup.prefab")]
public sealed class CastleFoundationQuestionPopup : UIObject
{
    private GoodsEntity _entity = null!;

    [ComponentEvent("Image", ViewEventType.ButtonClick)]
    public Task OnBtnViewClick() => CreateTopView<CastleHelpDialog>(GetDestroyCancellationToken(), _entity);

    protected override Task<bool> OnOpen(object? context)
    {
        _entity = (GoodsEntity)context!;
        return base.OnOpen(context);
    }
}
