/*
 * Shows an item as an animated figure supplied by its template, so UpdateIcon has nothing to load.
 * OnOpen subscribes to the figure's Finished event and OnClose unsubscribes; in between, each
 * finished clip leads to a random next one. Item states change the figure's saturation, brightness
 * and contrast rather than its material.
 */
using GameEngine;
using Hotfix.Game.Behaviours;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Content that is an animated figure, which plays random idle clips.</summary>
public sealed class SkeletonContent : GoodsContent
{
    private const string AnimNameIdle = "Idle";

    /// <summary>The weight of the plain idle clip in the random choice; every other clip has weight 1.</summary>
    private const int IdleWeight = 5;

    /// <summary>
    /// SetMaterial indexes this table directly, so a material type without a row throws
    /// KeyNotFoundException.
    /// </summary>
    private static readonly Dictionary<GoodsMaterialType, SkeletonProperty> _skeletonProperties = new()
    {
        [GoodsMaterialType.Normal] = new(1, 1, 1),
        [GoodsMaterialType.Locked] = new(0, 1.1f, 1.25f),
        [GoodsMaterialType.Unactivated] = new(0, .95f, 1.68f),
        [GoodsMaterialType.NotBuilt] = new(.2f, 1, 1),
    };

    [Component("/")]
    public Animation? Animation;

    [Component("/")]
    public Figure? SkeletonComponent;

    [Component("/")]
    public SpriteController? SpriteController;

    public override Task UpdateIcon(string path) => Task.CompletedTask;

    public override void SetColor(Color color) => SkeletonComponent?.Color = color;

    /// <summary>
    /// Fades the figure alone; ground and decoration keep their alpha.
    /// </summary>
    public override void SetAlpha(float value) => SkeletonComponent?.Color = SkeletonComponent.Color.WithAlpha(value);

    public override void SetMaterial(GoodsMaterialType type)
    {
        base.SetMaterial(type);
        var look = _skeletonProperties[type];
        SpriteController?.SetPropertyBlock(look.Saturation, look.Brightness, look.Contrast);
    }

    public override bool PlayAnimation(string name) => Object != null && Animation?.Play(name) == true;

    public override void StopAnimation() => Animation?.Stop();

    public override void PlayIconAnim(Cell targetLocation) { }

    public override void StopIconAnim(bool immediately) { }

    public override void PlayCreateEffect() => ShowCreateEffect(true);

    public override void StopCreateEffect() => ShowCreateEffect(false);

    protected override Task<bool> OnOpen(object? context)
    {
        SkeletonComponent?.Finished += AnimationStateOnComplete;
        return base.OnOpen(context);
    }

    protected override bool OnClose()
    {
        SkeletonComponent?.Finished -= AnimationStateOnComplete;
        return base.OnClose();
    }

    /// <summary>
    /// The figure cannot be null here at first call, because OnOpen attaches this handler only to
    /// an existing one.
    /// </summary>
    private void AnimationStateOnComplete(string finished) => SkeletonComponent!.Play(GetRandomIdleAnim(), loop: true);

    private string GetRandomIdleAnim()
    {
        var clips = SkeletonComponent!.Clips;
        // The lower bound is inclusive, the upper exclusive: with 3 clips the draw is -5 to 2, so
        // five of eight results give Idle and each list entry has one. With no clips the draw is
        // always negative and the list is not indexed.
        int chosen = GameLoop.Current.Clips.Random.Next(-IdleWeight, clips.Count);
        return chosen < 0 ? AnimNameIdle : clips[chosen];
    }

    private void ShowCreateEffect(bool isShown)
    {
        // Reads Entity, so it must run after OnOpen; other goods types and templates without this
        // child are skipped.
        if (Entity.GoodsType == GoodsTypeDef.Character && TransformFind("EFF_RenWuChuXian") is { } effect)
            effect.Object.Active = isShown;
    }

    /// <summary>Colour adjustments of a figure; 1 leaves it as drawn.</summary>
    private readonly record struct SkeletonProperty(float Saturation, float Brightness, float Contrast);
}
