/*
 * Holds an on/off state and mirrors it in two child objects. Clicks and code both go through IsOn,
 * which updates the children, then lets the group turn off the others, then raises Changed. The
 * toggle joins its group's list when enabled and leaves it when disabled.
 */
namespace GameEngine;

/// <summary>A switch whose children "On" and "Off" show its state.</summary>
public class Toggle : Control, IPointerClick
{
    [Field("on")]
    private bool _isOn;

    [Field]
    private ToggleGroup? _group;

    /// <summary>Raised when the value changes, also from code.</summary>
    public Signal<bool> Changed { get; } = new();

    public bool IsOn
    {
        get => _isOn;
        set
        {
            if (_isOn == value || IsDestroyed)
                return;
            _isOn = value;
            ShowState();
            // Others that were on are turned off through this same setter, so their Changed is
            // raised before this toggle's.
            if (value)
                _group?.TurnOffOthers(this);
            Changed.Raise(value);
        }
    }

    /// <summary>The toggle's group; by default the nearest ancestor.</summary>
    public ToggleGroup? Group
    {
        get => _group;
        set
        {
            _group?.Remove(this);
            _group = value;
            // A toggle that is not live is added later by OnEnabled; adding it here as well would
            // list it twice.
            if (IsLive)
                _group?.Add(this);
        }
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        bool isLastOfGroup = _isOn && _group != null;
        if (Interactable && !isLastOfGroup && !e.IsSecondClick)
            IsOn = !IsOn;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        if (_group == null)
            _group = Object.GetComponentInParent<ToggleGroup>();
        ShowState();
    }

    protected override void OnEnabled() => _group?.Add(this);

    protected override void OnDisabled() => _group?.Remove(this);

    private void ShowState()
    {
        if (Object.Find("On") is { } on)
            on.Active = _isOn;
        if (Object.Find("Off") is { } off)
            off.Active = !_isOn;
    }
}
