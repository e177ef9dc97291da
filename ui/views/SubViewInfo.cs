namespace Hotfix.Engine.Views;

/// <summary>A view that belongs to a field of another one, and the attribute that says so.</summary>
internal readonly record struct SubViewInfo(View SubView, BindingAttribute Attribute);
