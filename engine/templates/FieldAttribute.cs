namespace GameEngine;

/// <summary>
/// Marks a component's field as set by templates and copied with the object. The template attribute is named like the field without its
/// underscore, unless a name is given. Unmarked fields of a copy keep their initial values.
/// </summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class FieldAttribute(string? name = null) : Attribute
{
    public string? Name => name;
}
