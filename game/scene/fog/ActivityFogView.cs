using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The fog of a festival island. Its area is unlocked by merging certain goods, and costs no keys.</summary>
public sealed class ActivityFogView : KeyFogView<ActivityFogLockedPopup, ActivityFogPopup>
{
    public override async Task OnClick()
    {
        await base.OnClick();
        if (Area is { State: AreaState.Locked, UnlockNpc: > 0 })
            UI.AddTextNotificationId("ID_SCENE_TIPS", GoodsUtils.GetGoodsName(Area.UnlockNpc));
    }

    public override async Task OnActivateArea()
    {
        LockedPopup?.Recycle();
        await Play(ClearClip);
        GoodsModule.RefreshGoodsByArea(Area);
    }
}
