using GameEngine;

namespace Ostrel.UI;

/// <summary>
/// A group of buttons of which one is selected, such as tabs. It starts with the active children that have a selected state;
/// code can add more. The index -1 means no selection.
/// </summary>
public class UIButtonGroup : Component
{
    public sealed class UIButtonGroupEvent : Signal<int>;

    public sealed class UIButtonGroupSelectConfirmEvent : Signal<int>;

    [Field]
    private int _selectedIndex;

    [Field]
    private bool _controlButtonState = true;

    [Field]
    private bool _changeButtonToTop;
    private readonly List<UIButton?> _buttons = [];

    /// <summary>Raised after the selection has changed.</summary>
    public UIButtonGroupEvent OnSelectedChanged { get; } = new();

    /// <summary>Raised when an unselected button is clicked, before the selection changes.</summary>
    public UIButtonGroupSelectConfirmEvent OnSelect { get; } = new();

    /// <summary>When false, a click selects nothing; the listeners of <see cref="OnSelect"/> decide.</summary>
    public bool ControlButtonState
    {
        get => _controlButtonState;
        set => _controlButtonState = value;
    }

    /// <summary>Draws the selected button over its neighbours.</summary>
    public bool ChangeButtonToTop
    {
        get => _changeButtonToTop;
        set => _changeButtonToTop = value;
    }
    public int ButtonCount => _buttons.Count;

    /// <summary>Setting the index raises no event, unlike <see cref="SelectIndex"/>.</summary>
    public int SelectedIndex
    {
        get => _selectedIndex;
        set
        {
            _selectedIndex = value;
            for (int i = 0; i < _buttons.Count; i++)
                if (_buttons[i] is { IsDestroyed: false } button)
                    Show(button, isSelected: i == value);
        }
    }

    public UIButton? GetButtonAtIndex(int index) => _buttons[index];

    public void SelectIndex(int index)
    {
        bool isOther = index != _selectedIndex;
        SelectedIndex = index;
        if (isOther)
            OnSelectedChanged.Raise(index);
    }

    public void OnButtonClick(int index)
    {
        if (index == _selectedIndex)
            return;
        OnSelect.Raise(index);
        if (_controlButtonState)
            SelectIndex(index);
    }

    public void DeselectAll() => SelectedIndex = -1;

    /// <summary>Makes the object a child of the group and replaces its button's click listeners with one that reports this index.</summary>
    public void AddButtonToGroup(SceneObject? buttonObject, int index)
    {
        if (buttonObject == null)
            return;
        buttonObject.Transform.SetParent(Transform, keepWorld: false);
        if (buttonObject.GetComponentInChildren<UIButton>() is not { } button)
            return;
        button.Clicked.Clear();
        Add(button, index);
    }

    /// <summary>The buttons are not destroyed.</summary>
    public void ClearButtonList()
    {
        _selectedIndex = -1;
        _buttons.Clear();
    }

    public void RemoveButtonRange(int index, int count)
    {
        if (_buttons.GetRange(index, count).Exists(static button => button is { IsDestroyed: false, Selected: true }))
            _selectedIndex = -1;
        _buttons.RemoveRange(index, count);
    }

    protected override void OnAwake()
    {
        for (int i = 0; i < Transform.ChildCount; i++)
            if (
                Transform.GetChild(i).Object is { Active: true } child
                && child.GetComponent<UIButton>() is { SelectedState: not null } button
            )
                Add(button, _buttons.Count);
        SelectedIndex = _selectedIndex;
    }

    private void Add(UIButton button, int index)
    {
        button.Clicked.Add(() => OnButtonClick(index));
        _buttons.Add(button);
    }

    private void Show(UIButton button, bool isSelected)
    {
        button.Selected = isSelected;
        if (isSelected && _changeButtonToTop)
            button.Transform.SiblingIndex = _buttons.Count - 1;
    }
}
