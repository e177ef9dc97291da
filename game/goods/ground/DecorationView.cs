/*
 * Loads the material for the item's state synchronously and puts it on the sprite, so callers need
 * not wait.
 */
using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A decorative sprite attached to an item.</summary>
public sealed class DecorationView : GameObjectView
{
    [Component("/")]
    public SpriteRenderer Renderer = null!;

    public void SetMaterial(GoodsMaterialType type) =>
        Renderer?.Material = LoadAsset<Material>(PathDef.GoodsMaterialDir + GoodsDef.GoodsMaterials[type]);
}
