using Hotfix.Game.Modules;
using Hotfix.Game.UI.Popup;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The fog over an outer area of Murmur Isle. It shows the goods that the area needs; the area then opens by itself.</summary>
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
        await Play(MysteryClearClip);
        GoodsModule.RefreshGoodsByArea(Area);
    }

    protected override async Task<bool> OnRefresh(object? context = null)
    {
        await base.OnRefresh(context);
        if (Area.State != AreaState.Locked)
            await ShowThinFog();
        await CreateLockedPopup();
        return true;
    }

    protected override bool OnClose()
    {
        _fogLockedPopup?.Recycle();
        return base.OnClose();
    }

    private async Task CreateLockedPopup()
    {
        _fogLockedPopup ??= await CreatePopup<OuterFogLockedPopup>();
        ShowPopup(_fogLockedPopup);
    }
}
