using System.Numerics;

namespace GameEngine;

/// <summary>An orthographic camera. <see cref="Size"/> is half the visible height in world units.</summary>
public sealed class Camera : Component
{
    [Field]
    private float _size = ScreenSize.Height / 2f / ScreenSize.UnitsPerWorldUnit;

    public float Size
    {
        get => _size;
        set => _size = Math.Max(value, .001f);
    }

    /// <summary>The matrix from world to logical screen coordinates.</summary>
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

    /// <summary>The axis-aligned world rectangle around everything that the camera sees.</summary>
    internal Rect View => new Rect(0, 0, ScreenSize.Width, ScreenSize.Height).Around(Invert(ToScreen));

    public Vector2 WorldToScreen(Vector3 world) => Vector2.Transform(new(world.X, world.Y), ToScreen);

    public Vector3 ScreenToWorld(Vector2 screen) => new(Vector2.Transform(screen, Invert(ToScreen)), 0);

    /// <summary>
    /// Converts a screen point to the local coordinates of a rectangle. Returns false when the target is not a live rectangle.
    /// </summary>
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
