namespace Hotfix.Engine.Views;

/// <summary>
/// Fills a field with a view on the object at the path, which opens, closes and ends with this one. With a range the field is a list, or a
/// dictionary by the objects' names.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class SubViewAttribute(string path, uint rangeMin = 0, uint rangeMax = 0, bool absolute = false, object? context = null)
    : BindingAttribute(path, rangeMin, rangeMax, absolute, context);
