namespace Hotfix.Engine.Views;

/// <summary>What can happen to a widget, and what the method then gets.</summary>
public enum ViewEventType
{
    Undefined = 0,
    ButtonClick = 1,

    /// <summary>RectTransform and int: an item of a recycling list got its object.</summary>
    LayoutItemEnabled = 2,

    /// <summary>RectTransform and int: the object goes to another item.</summary>
    LayoutItemDisabled = 3,

    /// <summary>bool</summary>
    ToggleValueChange = 4,

    /// <summary>Vector2</summary>
    ScrollValueChange = 5,

    /// <summary>int: the button of a group that is selected now.</summary>
    ButtonSelectedChange = 6,

    /// <summary>string</summary>
    InputFieldEndEdit = 7,
}
