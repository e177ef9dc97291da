namespace GameEngine;

public partial class Transform
{
    private Pose? _pose;

    /// <summary>What a clip lays over the object as it stands; null while none does. Places, sizes and colours of the object itself stay as they are.</summary>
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

    /// <summary>Written by <see cref="CanvasGroup"/>; multiplies into everything below.</summary>
    internal float Alpha { get; set; } = 1;

    /// <summary>What this object adds to the look handed down to it.</summary>
    internal bool HasTint => _pose is not null || Alpha != 1;
    internal Tint OwnTint => (_pose?.Tint ?? Tint.None) * new Tint(Color.White.WithAlpha(Alpha), 1);

    /// <summary>The look of this object with all that is above it.</summary>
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
