namespace Hotfix.Game.UI.Guide;

/// <summary>Blocks taps while the camera's tour animation plays. A refresh closes it.</summary>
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
