/*
 * Adds press feedback, a selected state and a filter for multi-touch clicks to the base button. A
 * press shows the PressedLook and may start a scale tween; the release hides the look and may play
 * a bounce back to the scale saved at the press. Disabling the button resets both at once. The
 * selected flag and the object that shows it are brought in line whenever either is set.
 */
using System.Numerics;
using GameEngine;

namespace Ostrel.UI;

/// <summary>
/// A button with a pressed look and an optional selected state:
/// <c>selectedState="On"</c> names the child that is shown while it is selected.
/// </summary>
public class UIButton : Button
{
    public sealed class ButtonSelectedEvent : Signal<bool>;

    private const float ScaleDuration = .1f;

    [Field]
    private bool _selected;

    [Field("selectedState")]
    private string _selectedStatePath = "";

    [Field]
    private bool _scaleOnPressDown;

    [Field]
    private float _scaleValueOnPressDown = .9f;
    private SceneObject? _selectedState;
    /// <summary>
    /// Created by the first press while the button is interactable, and null until then.
    /// </summary>
    private PressedLook? _pressedLook;
    /// <summary>
    /// The resting scale, saved at each press, to which the release and EndScaling return.
    /// </summary>
    private Vector3 _preScaleValue = Vector3.One;
    private Tween? _runningScaleTween;

    /// <summary>Raised only when the value changes.</summary>
    public ButtonSelectedEvent OnSelectedChange { get; } = new();

    public bool Selected
    {
        get => _selected;
        set
        {
            bool isOther = SetPropertyUtility.SetStruct(ref _selected, value);
            // Runs even when the value is unchanged, so that setting it again corrects an object
            // whose active state was altered elsewhere.
            ShowSelectedState();
            if (isOther)
                OnSelectedChange.Raise(value);
        }
    }

    /// <summary>The object that is active only while the button is selected.</summary>
    public SceneObject? SelectedState
    {
        get => _selectedState;
        set
        {
            _selectedState = value;
            ShowSelectedState();
        }
    }

    public override void OnPointerDown(PointerEvent e)
    {
        base.OnPointerDown(e);
        if (Interactable)
            (_pressedLook ??= new(Object)).Show();
        // Must come before the scale is read: a second press during a tween would otherwise save a
        // half-shrunk scale as the resting one.
        EndScaling();
        _preScaleValue = Transform.LocalScale;
        if (_scaleOnPressDown)
            _runningScaleTween = Transform.TweenLocalScale(_scaleValueOnPressDown, ScaleDuration);
    }

    public override void OnPointerUp(PointerEvent e)
    {
        base.OnPointerUp(e);
        _pressedLook?.Hide();
        // The scale is not restored here, so the bounce starts from the pressed size.
        _runningScaleTween?.Kill();
        // Overshoots by 0.1 on each axis and then settles: a resting scale of 1 goes to 1.1 and
        // back to 1.
        if (_scaleOnPressDown)
            _runningScaleTween = Transform
                .TweenLocalScale(_preScaleValue + new Vector3(.1f), ScaleDuration)
                .Then(Transform.TweenLocalScale(_preScaleValue, ScaleDuration).OnComplete(() => _runningScaleTween = null));
    }

    public override void OnPointerClick(PointerEvent e)
    {
        int touches = GameLoop.Current.Input.TouchCount;
        if (touches > 1)
            EngineLog.Warning($"OnPointerClick - frame: {GameLoop.Current.Clock.Frame}, touch count: {touches} > 1, click event skip.");
        else
            base.OnPointerClick(e);
    }

    protected override void OnFieldsSet()
    {
        base.OnFieldsSet();
        // Going through the property applies the current selected flag to the child as well.
        if (_selectedStatePath.Length > 0)
            SelectedState = Object.Find(_selectedStatePath);
    }

    /// <summary>A button that is hidden while pressed never gets its release event, so it is reset here.</summary>
    protected override void OnDisabled()
    {
        _pressedLook?.Hide();
        EndScaling();
    }

    private void ShowSelectedState()
    {
        if (_selectedState != null)
            _selectedState.Active = _selected;
    }

    private void EndScaling()
    {
        // The press tween leaves the field set when it finishes, so a button disabled while held
        // down still gets its scale back.
        if (_runningScaleTween is null)
            return;
        _runningScaleTween.Kill();
        _runningScaleTween = null;
        Transform.LocalScale = _preScaleValue;
    }
}
