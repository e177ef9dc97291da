/*
 * Keeps the chosen option as an index into the buttons found under "List" at awake. A tap on the
 * control toggles the list; a tap on an option sets Value, which updates the label before it
 * raises Changed, and then closes the list.
 */
using GameEngine;

namespace Ostrel.UI;

/// <summary>
/// A drop-down list: a tap opens the child "List", whose buttons are the options, and the child "Text" shows the chosen one.
/// </summary>
public class UIDropdown : Control, IPointerClick
{
    [Field]
    private int _value;
    private readonly List<Button> _options = [];
    private SceneObject? _list;

    public Signal<int> Changed { get; } = new();

    public int Value
    {
        get => _value;
        set
        {
            bool isOther = SetPropertyUtility.SetStruct(ref _value, value);
            ShowValue();
            if (isOther)
                Changed.Raise(value);
        }
    }

    public virtual void OnPointerClick(PointerEvent e)
    {
        if (Interactable)
            _list?.Active = !_list.Active;
    }

    protected override void OnAwake()
    {
        base.OnAwake();
        _list = Object.Find("List");
        _list?.GetComponentsInChildren(_options);
        for (int i = 0; i < _options.Count; i++)
        {
            // Each listener needs its own copy: a lambda that captured i would see its final
            // value, _options.Count, whichever option was tapped.
            int option = i;
            _options[i].Clicked.Add(() => (Value, _list!.Active) = (option, false));
        }
        ShowValue();
    }

    protected override void OnEnabled() => _list?.Active = false;

    protected override void OnDisabled() => _list?.Active = false;

    private void ShowValue()
    {
        // An index outside the options leaves the label as it was: with three options, -1 and 3
        // change no text.
        if (_value >= 0 && _value < _options.Count && Object.Find("Text")?.GetComponent<Text>() is { } label)
            label.Value = _options[_value].Object.GetComponentInChildren<Text>()?.Value ?? "";
    }
}
