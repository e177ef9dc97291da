using System.Numerics;
using GameEngine;

namespace Hotfix.Game.Objects.Goods;

/// <summary>A tall item can be touched wherever it is seen, not on its tile only.</summary>
public sealed class PictureCollider : Collider
{
    private const float Solid = .3f;

    /// <summary>The part of a figure's canvas that it fills, whatever it does.</summary>
    private static readonly Vector2 _figureMin = new(.25f, .15f),
        _figureMax = new(.75f, .85f);

    public override bool Contains(Vector2 local)
    {
        if (Object.Find(GoodsContent.GameObjectName)?.GetComponent<Renderer>() is not { IsLive: true } picture)
            return false;
        var at = picture.Transform.ToLocal(Transform.ToWorld(new(local, 0)));
        var bounds = picture.LocalBounds;
        var point = (new Vector2(at.X, at.Y) - bounds.Min) / bounds.Size;
        if (picture is SpriteRenderer { Sprite: { } sprite })
            return bounds.Contains(new(at.X, at.Y)) && GameLoop.Current.Assets.AlphaAt(sprite, point) > Solid;
        return point.X > _figureMin.X && point.X < _figureMax.X && point.Y > _figureMin.Y && point.Y < _figureMax.Y;
    }
}
