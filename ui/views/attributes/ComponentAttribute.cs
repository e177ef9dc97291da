namespace Hotfix.Engine.Views;

/// <summary>Fills a field with a component of the object at the path. With a range the field is a list, or a dictionary by the objects' names.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ComponentAttribute(string path, uint rangeMin = 0, uint rangeMax = 0, bool absolute = false)
    : BindingAttribute(path, rangeMin, rangeMax, ComponentType.Component, absolute);
