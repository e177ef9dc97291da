using System.Numerics;
using GameEngine;
using Hotfix.Game.Scenes.Board;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>A picture on its way between the board, a window and a button. Open it with the path of the picture.</summary>
[Asset(RawFlyItem.AssetPath)]
[UIView(UILevel.Notification)]
public sealed class RawMaterialFlyItem : UIPanel
{
    [Component("ImageIcon")]
    public UIImage ImageIcon = null!;

    public void DoArcMove(Vector3 start, Vector3 end) =>
        FlyPath.FromBoard.Fly(Transform, start, end).OnComplete(MaterialResourcesAddComplete);

    public void DoUIMove(Vector3 start, Vector3 end, BubbleFromPart from) =>
        FlyPath.FromWindow.Fly(Transform, start, end).OnComplete(() => UIMaterialAddComplete(from));

    /// <summary>Flies from a button down to the board, without an event on arrival.</summary>
    public void DoLocalMove(Vector3 start, Vector3 end) => FlyPath.FlyStraight(Transform, [start, end]).OnComplete(Recycle);

    protected override async Task<bool> OnOpen(object? context)
    {
        await base.OnOpen(context);
        ImageIcon.Sprite = await LoadAssetAsync<Sprite>((string)context!);
        ImageIcon.Color = Color.White;
        return true;
    }

    protected override bool OnClose()
    {
        Transform.KillTweens();
        return base.OnClose();
    }

    private void MaterialResourcesAddComplete()
    {
        GameEvents.Dispatch(EventIdDef.MaterialCollectComplete);
        Recycle();
    }

    private void UIMaterialAddComplete(BubbleFromPart from)
    {
        GameEvents.Dispatch(EventIdDef.UIMaterialAddComplete, from);
        Recycle();
    }
}
