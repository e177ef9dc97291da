namespace GameEngine;

public partial class Transform
{
    private Pose? _pose;

    /// <summary>
    /// The pose of a playing clip, or null. It is applied on top of the object's own position, scale and colour, which stay unchanged.
    /// </summary>
    public Pose? Pose
    {
        get => _pose;
        set
        {
            if (IsDestroyed || _pose is null && value is null)
                return;
            _pose = value;
            MarkDirty();
        }
    }

    /// <summary>The alpha of the object's <see cref="CanvasGroup"/>, which also applies to its descendants.</summary>
    internal float Alpha { get; set; } = 1;

    /// <summary>Whether this object changes the tint that it inherits.</summary>
    internal bool HasTint => _pose is not null || Alpha != 1;
    internal Tint OwnTint => (_pose?.Tint ?? Tint.None) * new Tint(Color.White.WithAlpha(Alpha), 1);

    /// <summary>The combined tint of this object and its ancestors.</summary>
    public Tint Tint
    {
        get
        {
            var tint = Tint.None;
            for (var at = this; at is not null; at = at.Parent)
                if (at.HasTint)
                    tint *= at.OwnTint;
            return tint;
        }
    }
}
