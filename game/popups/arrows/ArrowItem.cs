/*
 * Shows an arrow and takes it away again: OnOpen starts CloseSelf without awaiting it, so opening
 * finishes at once while the delay runs.
 */
using GameEngine;

namespace Hotfix.Game.UI.Popup;

/// <summary>An arrow that recycles itself after a few seconds.</summary>
[Asset("Assets/Bundles/UI/UIView/Arrow/Prefabs/Arrow.prefab")]
public sealed class ArrowItem : UIItem
{
    private const int ShownTime = 3000;

    /// <summary>
    /// Sets the angle; repeated calls do not add up.
    /// </summary>
    public void Rotate(float degrees) => Transform.Rotation = degrees;

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        CloseSelf().Forget();
        return true;
    }

    private async Task CloseSelf()
    {
        await Wait.Milliseconds(ShownTime, GetDestroyCancellationToken());
        Recycle();
    }
}
