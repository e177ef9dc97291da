using Hotfix.Game.UI.Home;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The inner areas of the second island open with keys, one after another. The cloud looks the same until then.</summary>
public sealed class CenterFogView : BaseFogView
{
    public override async Task OnClick()
    {
        await base.OnClick();
        await UI.AddNotification(new KeyTipsContext());
    }

    public override async Task OnActivateArea()
    {
        await Play(Melting);
        GoodsModule.RefreshGoodsByArea(Area);
    }
}
