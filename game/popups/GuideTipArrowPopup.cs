using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>"Look here": points at an item that a hint is about. The item's view shows and hides it; by itself it only goes when the hint ends.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GuideTipsPopup.prefab")]
public sealed class GuideTipArrowPopup : ItemPopup
{
    private int _hint;

    [Event(EventIdDef.FogUpdate)]
    public Task OnFogUpdate(IEvent e) => Refresh();

    [Event(EventIdDef.RunGuideGroup)]
    public Task OnRunGuideGroup(IEvent e) => Refresh();

    protected override Task<bool> OnOpen(object? context)
    {
        _hint = Entity.GoodsType switch
        {
            GoodsTypeDef.Material or GoodsTypeDef.MagicWand => ResourcesTypeDef.Star,
            GoodsTypeDef.ResourcesTree => ResourcesTypeDef.ResourcesTree,
            _ => ResourcesTypeDef.TreasureBox,
        };
        return base.OnOpen(context);
    }

    protected override Task<bool> OnRefresh(object? context = null)
    {
        if (!GetModule<GuideTipsActionModule>().IsShowArrowTips(_hint))
            FadeOut();
        return base.OnRefresh(context);
    }
}
