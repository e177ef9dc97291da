namespace Hotfix.Game.UI.Guide;

/// <summary>Holds back taps while the camera shows the island.</summary>
[Asset("Assets/Bundles/UI/UIView/Guide/Prefabs/GuideCameraPanel.prefab")]
[UIView(UILevel.Guide)]
public sealed class GuideCameraPanel : UIPanel
{
    protected override Task<bool> OnRefresh(object? context = null)
    {
        Recycle();
        return Task.FromResult(true);
    }
}
