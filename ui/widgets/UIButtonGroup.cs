using GameEngine;

namespace Ostrel.UI;

/// <summary>
/// Buttons of which one is selected, such as tabs. At first these are the active children that can show that they are selected; others
/// are added by code. The index -1 means none.
/// </summary>
public class UIButtonGroup : Component
{
    [Field]
    private int _selectedIndex;

    [Field]
    private bool _controlButtonState = true;

    [Field]
    private bool _changeButtonToTop;
    private readonly List<UIButton?> _buttons = [];

    /// <summary>The selection is another one now.</summary>
    public Signal<int> OnSelectedChanged { get; } = new();

    /// <summary>A button other than the selected one was clicked; told before the selection changes.</summary>
    public Signal<int> OnSelect { get; } = new();

    /// <summary>Off leaves it to the listeners of <see cref="OnSelect"/> whether a click selects.</summary>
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

    /// <summary>Setting it tells nobody; see <see cref="SelectIndex"/>.</summary>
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

    /// <summary>Takes the object below the group. From now on a click on its button reports this index, and nothing else.</summary>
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

    /// <summary>The buttons themselves stay as they are.</summary>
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
