namespace Hotfix.Engine.Views;

/// <summary>
/// Fills a field with a sub-view on the object at the path. The sub-view is opened, closed and destroyed with its parent. With a range the
/// field is a list, or a dictionary keyed by object name.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SubViewAttribute(string path, uint rangeMin = 0, uint rangeMax = 0, bool absolute = false, object? context = null)
    : BindingAttribute(path, rangeMin, rangeMax, ComponentType.SubView, absolute, context);
