using Hotfix.Game.UI.Castle;

namespace Hotfix.Game.Objects.Goods;

/// <summary>An item whose only use is to feed a castle. A tap opens a dialog that explains this.</summary>
public sealed class CastleExpGoods : GoodsView
{
    public override Task MovingComplete() => Refresh();

    protected override async Task OnClick()
    {
        await base.OnClick();
        if (Entity.State != GoodsState.Unactivated)
            await CreateTopView<CastleExpHelpDialog>(GetDestroyCancellationToken());
    }
}
