using System.Text.RegularExpressions;
using GameEngine;

namespace Ostrel.UI;

/// <summary>Keeps letters out that names must not have: each is replaced by a space.</summary>
public class UIInputField : InputField
{
    /// <summary>Both halves of what lies outside the basic plane, such as emojis.</summary>
    public const string DefaultFilterPattern = @"\p{Cs}";

    [Field("filter")]
    private bool _filterEnable = true;

    public bool FilterEnable
    {
        get => _filterEnable;
        set => _filterEnable = value;
    }
    public string FilterPattern { get; set; } = DefaultFilterPattern;

    protected override void OnAwake()
    {
        base.OnAwake();
        Filters.Add((_, _, typed) => _filterEnable && Matches(typed, FilterPattern) ? ' ' : typed);
    }

    /// <summary>A broken pattern matches nothing.</summary>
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
