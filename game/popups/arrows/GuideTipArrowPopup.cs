using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>
/// The arrow over an item that a hint is about. The item's view decides when it is shown; the arrow only hides itself when the hint ends.
/// </summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/GuideTipsPopup.prefab")]
public sealed class GuideTipArrowPopup : ItemPopup
{
    [Event(EventIdDef.FogUpdate)]
    public Task OnFogUpdate(IEvent e) => Refresh();

    [Event(EventIdDef.RunGuideGroup)]
    public Task OnRunGuideGroup(IEvent e) => Refresh();

    protected override Task<bool> OnRefresh(object? context = null)
    {
        if (!IsShow())
            FadeOut();
        return base.OnRefresh(context);
    }

    private bool IsShow() =>
        GetModule<GuideTipsActionModule>()
            .IsShowArrowTips(
                Entity.GoodsType switch
                {
                    GoodsTypeDef.Material or GoodsTypeDef.MagicWand => ResourcesTypeDef.Star,
                    GoodsTypeDef.ResourcesTree => ResourcesTypeDef.ResourcesTree,
                    _ => ResourcesTypeDef.TreasureBox,
                }
            );
}
