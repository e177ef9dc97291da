namespace Hotfix.Engine.Views;

/// <summary>The kinds of field binding.</summary>
public enum ComponentType
{
    Undefined = 0,
    SubView = 1,
    GameObject = 2,
    Component = 3,
}
