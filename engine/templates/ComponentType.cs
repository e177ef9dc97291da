/*
 * Spares the engine reflection on every copy by compiling two delegates for each component type on
 * first use. Of looks up or builds the entry, whose constructor gathers the marked fields of the
 * type and its bases. TemplateReader fills new components through Create and Fields, while
 * ObjectCopy uses Create and CopyFields. CompileCopy emits one assignment per field, and CopyOf
 * decides whether the value passes through a helper of ObjectCopy on the way.
 */
using System.Collections.Concurrent;
using System.Linq.Expressions;
using System.Reflection;

namespace GameEngine;

/// <summary>The compiled constructor and field copier of a component type, built once from its <see cref="FieldAttribute"/>s.</summary>
internal sealed class ComponentType
{
    /// <summary>
    /// DeclaredOnly suits the constructor's walk through the base types: each level yields just its
    /// own fields, so private base fields are found and inherited ones are not listed twice.
    /// </summary>
    private const BindingFlags Declared = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    /// <summary>
    /// Threads that race for a new type may both build an entry, but GetOrAdd keeps one and returns
    /// it to both.
    /// </summary>
    private static readonly ConcurrentDictionary<Type, ComponentType> _known = [];

    private readonly Func<Component> _create;
    private readonly Action<Component, Component> _copyFields;

    /// <summary>
    /// The template attributes and their fields; "*" receives all unmatched attributes. A derived type's attribute hides the base type's.
    /// </summary>
    public (string Attribute, FieldInfo Field)[] Fields { get; }

    /// <summary>May be called from any thread; see <see cref="Precompiler"/>.</summary>
    public static ComponentType Of(Type type) => _known.GetOrAdd(type, static type => new(type));

    private ComponentType(Type type)
    {
        // Expression.New throws an ArgumentException if a class has no constructor without
        // parameters.
        _create = Expression.Lambda<Func<Component>>(Expression.New(type)).Compile();
        var fields = new List<(string, FieldInfo)>();
        // The walk goes from the derived type to its bases. DistinctBy below keeps the first of
        // equal names, so this order is what lets the derived field win.
        for (var at = type; at is not null && at != typeof(EngineObject); at = at.BaseType)
            foreach (var field in at.GetFields(Declared))
                if (field.GetCustomAttribute<FieldAttribute>() is { } mark)
                    fields.Add((mark.Name ?? field.Name.TrimStart('_'), field));
        Fields = [.. fields.DistinctBy(static field => field.Item1)];
        // The copier gets the full list, not the distinct one, so a base field whose attribute is
        // hidden is still copied.
        _copyFields = CompileCopy(type, fields.Select(static field => field.Item2));
    }

    public Component Create() => _create();

    /// <summary>Copies the marked fields and redirects references within the copied tree; see <see cref="ObjectCopy"/>.</summary>
    public void CopyFields(Component from, Component to) => _copyFields(from, to);

    private static Action<Component, Component> CompileCopy(Type type, IEnumerable<FieldInfo> fields)
    {
        ParameterExpression from = Expression.Parameter(typeof(Component)),
            to = Expression.Parameter(typeof(Component));
        var steps = new List<Expression>();
        foreach (var field in fields)
        {
            var source = Expression.Field(Expression.Convert(from, field.DeclaringType!), field);
            var target = Expression.Field(Expression.Convert(to, field.DeclaringType!), field);
            steps.Add(Expression.Assign(target, CopyOf(source, field.FieldType)));
        }
        return Expression
            .Lambda<Action<Component, Component>>(Expression.Block(typeof(void), steps), $"Copy{type.Name}", [from, to])
            .Compile();
    }

    /// <summary>
    /// Picks the helper by the field's static type. References to engine objects are remapped and
    /// lists are duplicated; other values are assigned as they are, so a float[] field of the copy
    /// shares its array with the original.
    /// </summary>
    private static Expression CopyOf(Expression source, Type type)
    {
        string? method =
            type.IsAssignableTo(typeof(EngineObject)) ? nameof(ObjectCopy.Remap)
            : type.IsArray && type.GetElementType()!.IsAssignableTo(typeof(EngineObject)) ? nameof(ObjectCopy.RemapArray)
            : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? nameof(ObjectCopy.CopyList)
            : null;
        if (method is null)
            return source;
        // The helpers are generic: Remap takes the field type itself, RemapArray and CopyList the
        // element type, such as Sprite for List<Sprite>.
        var element =
            method == nameof(ObjectCopy.Remap) ? type
            : type.IsArray ? type.GetElementType()!
            : type.GetGenericArguments()[0];
        return Expression.Call(typeof(ObjectCopy), method, [element], source);
    }
}
