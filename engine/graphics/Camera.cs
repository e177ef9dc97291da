using System.Numerics;

namespace GameEngine;

/// <summary>Looks straight at the world. <see cref="Size"/> is half the height of what it sees, in world units.</summary>
public sealed class Camera : Component
{
    [Field]
    private float _size = ScreenSize.Height / 2f / ScreenSize.UnitsPerWorldUnit;

    public float Size
    {
        get => _size;
        set => _size = Math.Max(value, .001f);
    }

    /// <summary>From the world to the logical screen.</summary>
    public Matrix3x2 ToScreen
    {
        get
        {
            // A clip that scales a camera by 1.3 shows 1.3 times as much.
            float unit = ScreenSize.Height / 2f / (_size * Transform.WorldScale.Y);
            var at = Transform.Position;
            return Matrix3x2.CreateTranslation(-at.X, -at.Y)
                * Matrix3x2.CreateRotation(-float.DegreesToRadians(Transform.Rotation))
                * Matrix3x2.CreateScale(unit)
                * Matrix3x2.CreateTranslation(ScreenSize.Width / 2f, ScreenSize.Height / 2f);
        }
    }

    /// <summary>The upright part of the world that holds all it sees.</summary>
    internal Rect View => new Rect(0, 0, ScreenSize.Width, ScreenSize.Height).Around(Invert(ToScreen));

    public Vector2 WorldToScreen(Vector3 world) => Vector2.Transform(new(world.X, world.Y), ToScreen);

    public Vector3 ScreenToWorld(Vector2 screen) => new(Vector2.Transform(screen, Invert(ToScreen)), 0);

    /// <summary>0, 0 is the lower left corner of the view and 1, 1 the upper right one.</summary>
    public Vector3 ViewportToWorld(Vector2 viewport) => ScreenToWorld(viewport * new Vector2(ScreenSize.Width, ScreenSize.Height));

    /// <summary>A point of the screen in the units of a rectangle; false when there is none.</summary>
    public bool ScreenToLocal(Vector2 screen, Transform? target, out Vector2 local)
    {
        local = default;
        if (target is not RectTransform || target == null)
            return false;
        var found = target.ToLocal(ScreenToWorld(screen));
        local = new(found.X, found.Y);
        return true;
    }

    private static Matrix3x2 Invert(in Matrix3x2 matrix) => Matrix3x2.Invert(matrix, out var inverse) ? inverse : default;
}
