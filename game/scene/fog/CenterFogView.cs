using Hotfix.Game.UI.Common.Permanent;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The fog over a centre area of Murmur Isle, which a key opens. It does not change until then.</summary>
public sealed class CenterFogView : BaseFogView
{
    public override async Task OnClick()
    {
        await base.OnClick();
        await UI.AddNotification(new KeyTipsContext());
    }

    public override async Task OnActivateArea()
    {
        await Play(MysteryClearClip);
        GoodsModule.RefreshGoodsByArea(Area);
    }
}
