using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>One cell of the scratch card. Open it with its index and the card's offer.</summary>
[Asset("Assets/Bundles/UI/UIView/ManualShop/Prefabs/ScratcherItem.prefab")]
public sealed class ScratcherItem : UIItem
{
    [GameObject("Normal")]
    public SceneObject Normal = null!;

    [GameObject("Clicked")]
    public SceneObject Clicked = null!;

    [Component("Clicked/Num")]
    public UIText Num = null!;

    [GameObject("Over")]
    public SceneObject Over = null!;

    [GameObject("ClickEffect")]
    public SceneObject ClickEffect = null!;

    private int _curIndex;
    private ManualShopItemObj _offer = null!;

    public void ShowState()
    {
        Clicked.Active = _offer.Card.OpenCard.TryGetValue(_curIndex, out int power);
        Num.Value = $"x{power}";
        Normal.Active = !Clicked.Active && _offer.Card.IsActive;
        Over.Active = !Clicked.Active && !_offer.Card.IsActive;
    }

    [ComponentEvent("Normal", ViewEventType.ButtonClick)]
    public void OnClick()
    {
        _offer.BtnTransform = Transform;
        ClickEffect.Active = true;
        GameEvents.Dispatch(EventIdDef.ScratcherClick, _curIndex);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        (_curIndex, _offer) = ((int, ManualShopItemObj))context!;
        ClickEffect.Active = false;
        ShowState();
        return base.OnOpen(context);
    }
}
