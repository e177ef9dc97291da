namespace GameEngine;

/// <summary>
/// A field of a component that templates set and copies take over. Its attribute in a template is called like the field without its
/// underscore, unless another name is given. All other fields of a copy are as its constructor made them.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FieldAttribute(string? name = null) : Attribute
{
    public string? Name => name;
}
