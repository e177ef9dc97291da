using System.Globalization;

namespace Hotfix.Engine.Views;

/// <summary>
/// Binds a public member of a view to a descendant object. With a range, a path such as "Rewards/Reward${range}" names one object for each
/// number. "/" is the view's own object. An absolute path begins at the root of a scene.
/// </summary>
public abstract class BindingAttribute(
    string path,
    uint rangeMin = 0,
    uint rangeMax = 0,
    ComponentType componentType = ComponentType.Undefined,
    bool absolutePath = false,
    object? context = null
) : Attribute
{
    public const string RangeReplaceToken = "${range}";

    public string GetPath() => path;

    public bool GetIsAbsolutePath() => absolutePath;

    public int GetRangeMin() => (int)rangeMin;

    public int GetRangeMax() => (int)rangeMax;

    public ComponentType GetComponentType() => componentType;

    /// <summary>The context with which a bound sub-view is opened.</summary>
    public object? GetContext() => context;

    public bool UsingRangeBinding => rangeMax != 0 && rangeMax >= rangeMin;

    /// <summary>The path for each number of the range, or the single path.</summary>
    public IEnumerable<string> GetPaths()
    {
        if (!UsingRangeBinding)
            yield return path;
        else
            for (uint i = rangeMin; i <= rangeMax; i++)
                yield return path.Replace(RangeReplaceToken, i.ToString(CultureInfo.InvariantCulture));
    }
}
