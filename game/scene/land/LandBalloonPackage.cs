using Hotfix.Game.Modules;
using Hotfix.Game.UI.BuyLand;

namespace Hotfix.Game.UI.Popup;

/// <summary>Floats over land that is for sale. Open it with the <see cref="LandContext"/>.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/LandBalloonPackage.prefab")]
public sealed class LandBalloonPackage : UIObject
{
    private LandContext _context = null!;

    [ComponentEvent("Content", ViewEventType.ButtonClick)]
    public Task OnButtonClick() => CreateTopView<BuyLandPanel>(GetDestroyCancellationToken(), _context);

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not LandContext land)
        {
            Logger.Error(LogTagDef.View, "LandBalloonPackage invalid context!");
            return Task.FromResult(false);
        }
        _context = land;
        return base.OnOpen(context);
    }
}
