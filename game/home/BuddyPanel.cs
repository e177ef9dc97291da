using GameEngine;

namespace Hotfix.Game.UI.Home;

/// <summary>The friends window. It has no content of its own: it shows the frame of the shop, and can only be closed.</summary>
[Asset("Assets/Bundles/UI/UIView/Shop/Prefabs/ShopPanel.prefab")]
[UIView(UILevel.Window)]
public sealed class BuddyPanel : UIPanel
{
    [Component("/")]
    public Animation Ani = null!;

    private bool _isClose;

    [ComponentEvent("/", ViewEventType.ButtonClick)]
    [ComponentEvent("Panel/ButtonClose", ViewEventType.ButtonClick)]
    public async Task CloseSelf()
    {
        if (_isClose)
            return;
        _isClose = true;
        await Ani.PlayUntilFinished("ShangDianGuanBi", GetDestroyCancellationToken());
        Recycle();
    }
}
