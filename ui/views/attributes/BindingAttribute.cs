using System.Globalization;

namespace Hotfix.Engine.Views;

/// <summary>
/// Connects a public member of a view with an object below it, or with several: a path such as "Rewards/Reward${range}" together with a range
/// stands for the objects of all these numbers. "/" is the view's own object. An absolute path begins at the root of a scene.
/// </summary>
public abstract class BindingAttribute(string path, uint rangeMin, uint rangeMax, bool absolutePath, object? context = null) : Attribute
{
    public const string RangeReplaceToken = "${range}";

    public string GetPath() => path;

    public bool GetIsAbsolutePath() => absolutePath;

    public int GetRangeMin() => (int)rangeMin;

    public int GetRangeMax() => (int)rangeMax;

    /// <summary>A bound view is opened with it.</summary>
    public object? GetContext() => context;

    public bool UsingRangeBinding => rangeMax != 0 && rangeMax >= rangeMin;

    /// <summary>One for each number of the range.</summary>
    public IEnumerable<string> GetPaths()
    {
        if (!UsingRangeBinding)
            yield return path;
        else
            for (uint i = rangeMin; i <= rangeMax; i++)
                yield return path.Replace(RangeReplaceToken, i.ToString(CultureInfo.InvariantCulture));
    }
}
