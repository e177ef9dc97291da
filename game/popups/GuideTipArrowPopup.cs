using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>"Look here": points at an item that a hint is about, as long as the hint holds. Open it with the item.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GuideTipsPopup.prefab")]
public sealed class GuideTipArrowPopup : UIObject
{
    private readonly GuideTipsActionModule _guideTipsActionModule = GetModule<GuideTipsActionModule>();
    private GoodsEntity _entity = null!;

    [Event(EventIdDef.FogUpdate)]
    public Task OnFogUpdate(IEvent e) => Refresh();

    protected override Task<bool> OnOpen(object? context)
    {
        _entity = (GoodsEntity)context!;
        return base.OnOpen(context);
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        SetVisible(IsShow());
        return base.OnRefresh(context);
    }

    private bool IsShow() =>
        _entity.Interactive()
        && _entity.GoodsType switch
        {
            GoodsTypeDef.Material or GoodsTypeDef.MagicWand => IsHint(ResourcesTypeDef.Star),
            GoodsTypeDef.ResourcesTree => _entity.DropItems?.IsEmpty() != false
                && _entity.GetIntProperty(GoodsPropertyType.RemainingFellingTimes) > 0
                && IsHint(ResourcesTypeDef.ResourcesTree),
            _ => false,
        };

    private bool IsHint(int resourcesType) => _guideTipsActionModule.IsShowArrowTips(resourcesType);
}
