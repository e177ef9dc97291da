namespace Hotfix.Engine.Views;

/// <summary>The widget events that a method can be bound to.</summary>
public enum ViewEventType
{
    Undefined = 0,
    ButtonClick = 1,

    /// <summary>An item of a recycling list got an object. Arguments: RectTransform, index.</summary>
    LayoutItemEnabled = 2,

    /// <summary>An item of a recycling list loses its object. Arguments: RectTransform, index.</summary>
    LayoutItemDisabled = 3,

    /// <summary>Argument: whether the toggle is on.</summary>
    ToggleValueChange = 4,

    /// <summary>Argument: the scroll position, a Vector2.</summary>
    ScrollValueChange = 5,

    /// <summary>Argument: the index of the group's selected button.</summary>
    ButtonSelectedChange = 6,

    /// <summary>Argument: the text.</summary>
    InputFieldEndEdit = 7,
}
