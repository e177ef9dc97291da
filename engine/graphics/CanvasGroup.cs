namespace GameEngine;

/// <summary>Fades its object and all descendants. At alpha 0 they still take part in layout and receive touches.</summary>
public sealed class CanvasGroup : Component
{
    [Field]
    private float _alpha = 1;

    public float Alpha
    {
        get => _alpha;
        set
        {
            _alpha = value;
            Transform.Alpha = IsLive ? value : 1;
        }
    }

    protected override void OnEnabled() => Transform.Alpha = _alpha;

    protected override void OnDisabled() => Transform.Alpha = 1;
}
