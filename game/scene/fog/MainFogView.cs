using GameEngine;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>
/// The fog of the main island. The next two locked areas show the level and the islander that they need; unlocked areas cost keys.
/// </summary>
public sealed class MainFogView : KeyFogView<FogLockedPopup, KeyPopup>
{
    private static readonly Color _fogUnlockedColor = new(.9215f, 1, .9647f, .7843f);

    [Component("Fog")]
    public PolygonCollider FogCollider = null!;

    protected override bool IsNext => GetModule<AreaModule>().IsAboutToUnlockArea(Area.Id);

    public override async Task OnClick()
    {
        Logger.Info(LogTagDef.View, "FogView Clicked");
        if (Area.State == AreaState.Locked && !IsNext)
            return;
        if (CurrentLevel < Area.LevelLimit)
            UI.AddTextNotificationId("ID_FOG_LEVEL", Area.LevelLimit);
        else if (Area.UnlockNpc > 0 && !GetModule<NpcModule>().IsNpcUnlock(Area.UnlockNpc))
        {
            UI.AddTextNotificationId("ID_FOG_UNLOCK", GoodsUtils.GetGoodsName(Area.UnlockNpc));
            GetModule<NpcModule>().PointAtKeepsakes(Area.UnlockNpc);
        }
        if (IsPlaying(Click))
            return;
        if (Area.State == AreaState.Locked)
        {
            Animation.Play(Click);
            return;
        }
        if (Area.State == AreaState.Unactivated)
            GameEvents.Dispatch(EventIdDef.ClickUnactivatedArea, Area);
        await PlayInterruptibly(Click);
        Animation.Play(LoopGlow);
    }

    public override async Task OnActivateArea()
    {
        RenewAnimationToken(); // a tap that still waits would start the glow in the middle of the lifting
        KeyPopup?.Recycle();
        await Play(ClearClip);
        GoodsModule.RefreshGoodsByArea(Area);
    }

    /// <summary>Only the next areas in the unlock order can be tapped.</summary>
    protected override Task UpdateLocked()
    {
        FogCollider.Enabled = IsNext;
        return base.UpdateLocked();
    }

    protected override void OnThinned()
    {
        FogCollider.Enabled = true;
        Fog.Color = _fogUnlockedColor;
    }
}
