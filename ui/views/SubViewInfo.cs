namespace Hotfix.Engine.Views;

/// <summary>A bound sub-view and the attribute of its field.</summary>
internal readonly record struct SubViewInfo(View SubView, BindingAttribute Attribute);
