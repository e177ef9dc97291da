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

    /// <summary>While false, all buttons below ignore clicks, but still block touches.</summary>
    public bool Interactable { get; set; } = true;

    internal static bool LetsClick(Transform button)
    {
        for (var at = button; at != null; at = at.Parent)
            if (at.Object.GetComponent<CanvasGroup>() is { Interactable: false })
                return false;
        return true;
    }

    protected override void OnEnabled() => Transform.Alpha = _alpha;

    protected override void OnDisabled() => Transform.Alpha = 1;
}
