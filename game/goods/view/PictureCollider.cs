using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>Lets a tall item be touched anywhere on its picture, not only on its tile.</summary>
public sealed class PictureCollider : Collider
{
    private const float Solid = .3f;

    /// <summary>The part of a figure's canvas that the figure covers in every clip.</summary>
    private static readonly Vector2 _figureMin = new(.25f, .15f),
        _figureMax = new(.75f, .85f);

    private static readonly float[] _middleColumns = [.4f, .5f, .6f];

    private Renderer? _picture;

    /// <summary>Every touch asks every item, so the picture is not searched for each time.</summary>
    private Renderer? Picture =>
        _picture is { IsLive: true } && _picture.Transform.Parent == Transform
            ? _picture
            : _picture = Object.Find(GoodsContent.GameObjectName)?.GetComponent<Renderer>();

    /// <summary>How high the picture reaches over the middle of the item when it is at rest, in units of the board.</summary>
    public float FindTop()
    {
        const float Step = .02f;
        if (Picture is not { LocalBounds: var bounds } picture)
            return 0;
        float height = _figureMax.Y;
        if (picture is SpriteRenderer { Sprite: { } sprite })
        {
            height = 1 - Step;
            while (height > 0 && !_middleColumns.Any(x => GameLoop.Current.Assets.AlphaAt(sprite, new(x, height)) > Solid))
                height -= Step;
        }
        return bounds.Min.Y + height * bounds.Size.Y;
    }

    public override bool Contains(Vector2 local)
    {
        if (Picture is not { IsLive: true } picture)
            return false;
        var world = Transform.ToWorld(new(local, 0));
        if (!picture.WorldBounds.Contains(new(world.X, world.Y)))
            return false;
        var at = picture.Transform.ToLocal(world);
        var bounds = picture.LocalBounds;
        var point = (new Vector2(at.X, at.Y) - bounds.Min) / bounds.Size;
        if (picture is SpriteRenderer { Sprite: { } sprite })
            return bounds.Contains(new(at.X, at.Y)) && GameLoop.Current.Assets.AlphaAt(sprite, point) > Solid;
        return point.X > _figureMin.X && point.X < _figureMax.X && point.Y > _figureMin.Y && point.Y < _figureMax.Y;
    }
}
