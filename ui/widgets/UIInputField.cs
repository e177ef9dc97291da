using System.Text.RegularExpressions;
using GameEngine;

namespace Ostrel.UI;

/// <summary>An input field that replaces characters not allowed in names with spaces.</summary>
public class UIInputField : InputField
{
    public sealed class InputFieldSelectedEvent : Signal;

    /// <summary>Matches surrogate halves, that is characters outside the basic plane such as emojis.</summary>
    public const string DefaultFilterPattern = @"\p{Cs}";

    [Field("filter")]
    private bool _filterEnable = true;

    public bool FilterEnable
    {
        get => _filterEnable;
        set => _filterEnable = value;
    }

    /// <summary>Raised when the field is selected for typing.</summary>
    public InputFieldSelectedEvent OnSelect { get; set; } = new();

    public string FilterPattern { get; set; } = DefaultFilterPattern;

    protected override void OnAwake()
    {
        base.OnAwake();
        Selected.Add(() => OnSelect.Raise());
        Filters.Add((_, _, typed) => _filterEnable && Matches(typed, FilterPattern) ? ' ' : typed);
    }

    /// <summary>An invalid pattern matches nothing.</summary>
    internal static bool Matches(char typed, string pattern)
    {
        try
        {
            return Regex.IsMatch([typed], pattern);
        }
        catch (ArgumentException)
        {
            return false;
        }
    }
}
