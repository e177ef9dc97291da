/*
 * Loads the ground sprite's material asynchronously; GoodsContent positions the patch afterwards.
 */
using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>The patch of ground drawn below some items.</summary>
public sealed class GroundView : GameObjectView
{
    [Component("/")]
    public SpriteRenderer Renderer = null!;

    public async Task SetMaterial(GoodsMaterialType type)
    {
        var material = await LoadAssetAsync<Material>(PathDef.GoodsMaterialDir + GoodsDef.GoodsMaterials[type]);
        // Checked after the wait, because the view may close meanwhile.
        Renderer?.Material = material;
    }
}
