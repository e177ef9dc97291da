using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>On a festival island each cloud waits for one thing, and costs nothing.</summary>
public sealed class ActivityFogView : KeyFogView<ActivityFogLockedPopup, ActivityFogPopup>
{
    public override async Task OnClick()
    {
        await base.OnClick();
        if (Area.UnlockNpc > 0)
            UI.AddTextNotificationId("ID_SCENE_TIPS", GoodsUtils.GetGoodsName(Area.UnlockNpc));
    }

    public override async Task OnActivateArea()
    {
        LockedPopup?.Recycle();
        await Play(Lifting);
        GoodsModule.RefreshGoodsByArea(Area);
    }
}
