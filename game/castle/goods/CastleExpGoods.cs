using Hotfix.Game.UI.Castle;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Something that is only good for feeding a castle. A tap explains that.</summary>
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
