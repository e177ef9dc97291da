using System.Numerics;
using GameEngine;
using Ostrel.UI;

namespace Hotfix.Game.UI.Home;

/// <summary>An item of the board on its way to the button that keeps it. Open it with the path of its picture.</summary>
[Asset(AssetPath)]
[UIView(UILevel.Notification)]
public sealed class RawFlyItem : UIPanel
{
    public const string AssetPath = "Assets/Bundles/UI/UIView/Effect/Prefabs/RawMaterialFlyItem.prefab";

    [Component("ImageIcon")]
    public UIImage ImageIcon = null!;
    private GoodsTypeDef _goodsType;

    public void DoArcMove(Vector3 start, Vector3 end, GoodsTypeDef typeDef)
    {
        _goodsType = typeDef;
        FlyPath.FromBoard.Fly(Transform, start, end).OnComplete(FlyItemFinish);
    }

    /// <summary>A shorter flight, used for polishing kits.</summary>
    public void DoArcMove1(Vector3 start, Vector3 end, GoodsTypeDef typeDef)
    {
        _goodsType = typeDef;
        FlyPath.FlyStraight(Transform, [start, new(start.X - 200, start.Y + 50, 0), end]).OnComplete(FlyItemFinish);
    }

    protected override Task<bool> OnOpen(object? context)
    {
        if (context is not string path || string.IsNullOrWhiteSpace(path))
            return Task.FromResult(false);
        ImageIcon.Sprite = LoadAsset<Sprite>(path);
        ImageIcon.Color = Color.White;
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        Transform.KillTweens();
        return base.OnClose();
    }

    private void FlyItemFinish()
    {
        GameEvents.Dispatch(EventIdDef.RawFlyItemToUIComplete, _goodsType);
        Recycle();
    }
}
