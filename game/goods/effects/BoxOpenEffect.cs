using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A box whose lid springs open. For a box picture "x" it uses "x_open" and "x_lid"; a bag has neither and only bulges.</summary>
[Asset("Assets/Bundles/Effects/Prefabs/EffBoxOpen.prefab", loadSync: true)]
public sealed class BoxOpenEffect : GameObjectView
{
    private const float Seconds = 1.4f;

    [Component("Box")]
    public SpriteRenderer Box = null!;

    [Component("Box/Lid")]
    public SpriteRenderer Lid = null!;

    /// <summary>Plays on the cell of the box and recycles this view at the end.</summary>
    public async Task Play(GoodsEntity box)
    {
        string closed = GoodsUtils.GetGoodsResourcesPath(box.GoodsId),
            lid = closed.Replace(".png", "_lid.png");
        bool hasLid = GameLoop.Current.Assets.Contains(lid);
        Box.Sprite = LoadAsset<Sprite>(hasLid ? closed.Replace(".png", "_open.png") : closed);
        Lid.Sprite = hasLid ? LoadAsset<Sprite>(lid) : null;
        Box.Transform.LocalScale *= GoodsContents.ScaleOf(box.GoodsId);
        SetLocalPosition(new(TilesUtils.GetTileCenter(box.Location), 0));
        await Wait.Seconds(Seconds, GetDestroyCancellationToken());
        Recycle();
    }
}
