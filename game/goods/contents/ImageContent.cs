/*
 * Shows an item as one sprite whose size is set when the view opens. OnOpen fills in a missing
 * sprite and sizes the renderer before the base class adds ground and decoration; later UpdateIcon
 * calls swap the sprite and leave the size alone. The merge preview moves the transform by tweens,
 * while PlayAnimation runs clips on the Animation component.
 */
using System.Numerics;
using GameEngine;
using Hotfix.Game.Behaviours;
using Ostrel.Core.Extensions;
using Ostrel.Core.Utils;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Content that is a single sprite, animated by clips.</summary>
public sealed class ImageContent : GoodsContent
{
    private const float MergePreviewAnimOffset = .3f;
    private const float MergePreviewAnimDelay = .1f;
    private const float MergePreviewAnimDuration = .3f;

    // These are nullable because the placeholder of a missing template lacks them.
    [Component("/")]
    public Animation? Animation;

    [Component("/")]
    public SpriteRenderer? IconRenderer;

    [Component("/")]
    public SpriteController? IconController;

    public override async Task UpdateIcon(string path)
    {
        var sprite = await LoadAssetAsync<Sprite>(path);
        IconRenderer?.Sprite = sprite;
    }

    public override void SetColor(Color color) => IconRenderer?.Color = color;

    public override void SetMaterial(GoodsMaterialType type)
    {
        base.SetMaterial(type);
        IconRenderer?.Material = LoadAsset<Material>(PathDef.GoodsMaterialDir + GoodsDef.GoodsMaterials[type]);
        // Comes last so that the controller reads the material just assigned.
        IconController?.LoadMaterialInfo();
    }

    public override bool PlayAnimation(string name) => Object != null && Animation?.Play(name) == true;

    public override void StopAnimation()
    {
        if (Object != null)
            Animation?.Reset();
    }

    public override void PlayIconAnim(Cell targetLocation)
    {
        if (Transform == null)
            return;
        var way = TilesUtils.GetTileCenter(targetLocation) - TilesUtils.GetTileCenter(Entity.Location);
        // Only the direction counts: a way of (3, 4) becomes a lean of (0.18, 0.24). The length
        // test keeps a target on the item's own cell from being normalized to NaN.
        var lean = way.Length() > 1e-5f ? Vector2.Normalize(way) * MergePreviewAnimOffset : Vector2.Zero;
        // The lean is relative, so an earlier preview is rewound first; otherwise the offsets
        // would add up.
        Transform.RewindTweens();
        Transform
            .TweenLocalPosition(new(lean, 0), MergePreviewAnimDuration)
            .Relative()
            .Delayed(MergePreviewAnimDelay)
            .Eased(Ease.CubicIn)
            .BackAndForth();
    }

    public override void StopIconAnim(bool immediately)
    {
        if (Transform == null)
            return;
        if (immediately)
            Transform.KillTweens();
        else
            Transform.PlayBackTweens();
    }

    /// <summary>Also fades the ground and the decoration.</summary>
    public override void SetAlpha(float value)
    {
        // Each sprite takes the icon's own colour with the new alpha, not just the alpha.
        if (IconRenderer != null)
            Transform.TravelSelfAndChildren<SpriteRenderer>(renderer => renderer.Color = IconRenderer.Color.WithAlpha(value));
    }

    /// <summary>A shared template has no picture of its own; it takes that of the goods.</summary>
    protected override Task<bool> OnOpen(object? context)
    {
        // Reads the context because Entity is not set until base.OnOpen runs.
        if (IconRenderer is { Sprite: null } icon && context is GoodsEntity entity)
            icon.Sprite = LoadAsset<Sprite>(PathUtils.Combine(PathDef.ObjectsDir, entity.GetStringProperty(GoodsPropertyType.Resource)));
        // A table Scale of 120 enlarges the sprite's natural size 1.2 times; goods without a row
        // keep factor 1.
        if (IconRenderer is { Sprite: { } sprite } && context is GoodsEntity { GoodsId: var goodsId })
            IconRenderer.Size = sprite.Size / Renderer.PixelsPerBoardUnit * GoodsContents.ScaleOf(goodsId);
        return base.OnOpen(context);
    }
}
