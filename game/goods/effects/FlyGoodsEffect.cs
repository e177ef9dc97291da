using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>The picture of goods that flies in an arc from where it was made to the cell where it will lie.</summary>
[Asset("Assets/Bundles/Objects/Goods/Prefabs/EffFlyGoods.prefab")]
public sealed class FlyGoodsEffect : GameObjectView
{
    // Durations in seconds.
    private const float AnimDuration = .5f;
    private const float ScaleAnimDuration = .2f;
    private const float EffectDuration = 1;

    private const float AnimStartScale = .01f,
        AnimEndScale = 1.1f;

    /// <summary>How far the middle of the path is raised.</summary>
    private static readonly Vector3 _pathOffset = new(0, 1.6f, 0);

    /// <summary>The size of an item's picture on the board, before <see cref="GoodsContents.ScaleOf"/> is applied.</summary>
    private static readonly Vector2 _iconSize = new(2.36f, 2.72f);

    [Component("ImageIcon")]
    public SpriteRenderer IconRenderer = null!;

    public void SetGoodsId(int goodsId)
    {
        IconRenderer.Sprite = LoadAsset<Sprite>(GoodsUtils.GetGoodsResourcesPath(goodsId));
        IconRenderer.Size = _iconSize * GoodsContents.ScaleOf(goodsId);
    }

    /// <summary>Flies from the current position. The task ends when the trail has faded.</summary>
    public async Task Play(Cell target)
    {
        var icon = IconRenderer.Object;
        icon.Active = true;
        icon.Transform.LocalScale = new(AnimStartScale);
        _ = icon.Transform.TweenLocalScale(AnimEndScale, ScaleAnimDuration);
        Vector3 start = Transform.LocalPosition,
            end = new(TilesUtils.GetTileOrigin(target), 0);
        _ = Transform.TweenLocalPath([start, (start + end) / 2 + _pathOffset, end], AnimDuration);
        await Wait.Seconds(AnimDuration, GetDestroyCancellationToken());
        icon.Active = false;
        await Wait.Seconds(EffectDuration, GetDestroyCancellationToken());
    }

    protected override bool OnClose()
    {
        if (Transform != null)
            Transform.KillTweens();
        return base.OnClose();
    }
}
