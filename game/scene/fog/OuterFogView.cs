using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The outer areas of the second island say which thing they wait for, and open by themselves.</summary>
public sealed class OuterFogView : BaseFogView
{
    private OuterFogLockedPopup? _fogLockedPopup;

    public override async Task OnClick()
    {
        await base.OnClick();
        if (CurrentLevel < Area.LevelLimit)
            UI.AddTextNotificationId("ID_FOG_LEVEL", Area.LevelLimit);
        else if (Area.UnlockNpc > 0)
            UI.AddTextNotificationId("ID_SCENE_TIPS", GoodsUtils.GetGoodsName(Area.UnlockNpc));
    }

    public override async Task OnActivateArea()
    {
        _fogLockedPopup?.Recycle();
        await Play(Melting);
        GoodsModule.RefreshGoodsByArea(Area);
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await base.OnRefresh(context);
        if (Area.State != AreaState.Locked)
            await ShowThinFog();
        _fogLockedPopup ??= await CreatePopup<OuterFogLockedPopup>();
        ShowPopup(_fogLockedPopup);
        return true;
    }

    protected override bool OnClose()
    {
        _fogLockedPopup?.Recycle();
        return base.OnClose();
    }
}
