using Hotfix.Game.Modules;

namespace Hotfix.Game.UI.Popup;

/// <summary>Floats over land that is for sale. Nothing can be bought yet.</summary>
[Asset("Assets/Bundles/UI/UIView/Popup/Prefabs/LandBalloonPackage.prefab")]
public sealed class LandBalloonPackage : UIObject
{
    protected override Task<bool> OnOpen(object? context) => context is LandContext ? base.OnOpen(context) : Task.FromResult(false);
}
