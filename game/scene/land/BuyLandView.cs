using GameEngine;
using Hotfix.Game.Behaviours;
using Hotfix.Game.Modules;
using Hotfix.Game.UI.BuyLand;

namespace Hotfix.Game.Scenes.Board;

/// <summary>The cloud over land that is for sale. Open it with the <see cref="LandContext"/>.</summary>
public sealed class BuyLandView : GameObjectView
{
    [Component("/")]
    public Animation Animation = null!;

    [Component("Fog")]
    public FogBehaviour FogBehaviour = null!;

    private LandContext _landContext = null!;

    public Task OnClick() => CreateTopView<BuyLandPanel>(GetDestroyCancellationToken(), _landContext);

    /// <summary>Plays the clearing animation after the purchase, then recycles the view.</summary>
    public async Task Lift()
    {
        FogBehaviour.Enabled = false;
        try
        {
            await Animation.PlayUntilFinished("YunCengDongHua2", GetDestroyCancellationToken());
        }
        finally
        {
            Recycle(); // also when the board closes meanwhile
        }
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not LandContext land || land.IsBuy())
        {
            Logger.Error(LogTagDef.View, "BuyLandView OnOpen invalid context!");
            return Task.FromResult(false);
        }
        _landContext = land;
        return base.OnOpen(context);
    }
}
