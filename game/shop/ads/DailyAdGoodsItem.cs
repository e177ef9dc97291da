/*
 * Draws the goods part of a daily task's cell from its table row; DailyAdItem calls Show whenever
 * the cell opens, and each value is set anew, so a reused cell keeps nothing from its last task.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Modules;
using Ostrel.UI;

namespace Hotfix.Game.UI.Shop;

/// <summary>The goods of a daily video. The table places and scales their picture, in hundredths.</summary>
public sealed class DailyAdGoodsItem : UIItem
{
    private static readonly Vector2 _iconOrigin = new(2.8f, 15.34f);

    [Component("Icon")]
    public UIImage Icon = null!;

    [Component("Count")]
    public UIText Count = null!;

    [GameObject("Finished")]
    public SceneObject Finished = null!;

    public void Show(DailyAdData data)
    {
        var row = data.Config;
        Icon.Sprite = LoadAsset<Sprite>(row.Icon);
        // An IconX of 50 and an IconY of -100 move the picture to (3.3, 14.34).
        Icon.Object.Rect!.AnchoredPosition = _iconOrigin + new Vector2(row.IconX, row.IconY) / 100;
        // A scale of 80 gives 0.8; 0 or less gives full size instead of a vanished or mirrored
        // picture.
        Icon.Transform.LocalScale = new(row.IconScale < 1 ? 1 : row.IconScale / 100f);
        Count.Value = $"x {data.RewardCount}";
        Finished.Active = data.IsCompleted;
    }
}
