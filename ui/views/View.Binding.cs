/*
 * Connects a view's public members to its objects by reflection. The attribute on a field or
 * method names a component or event type, which selects a handler from the tables in BindingDef.
 * Fields come before methods, and bound sub-views are also recorded in _subViews with their
 * attribute. A missing handler or a failed field is logged, and binding goes on with the next
 * member.
 */
using System.Collections;
using System.Reflection;
using GameEngine;
using Hotfix.Engine.Base.Extensions;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

public abstract partial class View
{
    /// <summary>Finds an object in the loaded scenes by its full path.</summary>
    public virtual Transform? TransformFind(string path, bool absolute = false) => SceneObject.FindByPath(path)?.Transform;

    /// <summary>Binds the fields in order, activating sub-views depth first, and then the widget events.</summary>
    private async Task BindCompoments()
    {
        var type = GetType();
        // The depth limits how many base classes are searched; attributed members declared further
        // up are not bound.
        foreach (var field in type.GetFieldsEx(GetBindingDepth()))
        {
            Logger.Debug(LogTagDef.View, $"ComponentBinder Try bind field:{field.Name}");
            if (type.GetCustomAttributeEx<BindingAttribute>(field, inherit: false) is not { } attribute)
                continue;
            if (!BindingDef.ComponentBindingHandles.TryGetValue(attribute.GetComponentType(), out var binder))
                WarnNoBinder(attribute);
            else if (await binder.Binding(this, field, attribute))
                SaveSubViews(attribute, field);
            else
                Logger.Warning(LogTagDef.View, "Handle Binding failed, field:{0}", field.Name);
        }
        foreach (var method in type.GetMethodsEx(GetBindingDepth()))
            BindHandlers(type, method);
    }

    private void BindHandlers(Type type, MethodInfo method)
    {
        Logger.Debug(LogTagDef.View, $"ComponentBinder Try bind method:{method.Name} IsPublic:{method.IsPublic}");
        // A method may carry several event attributes and is bound once for each.
        foreach (var attribute in type.GetCustomAttributesEx<ComponentEventAttribute>(method, inherit: false))
            if (BindingDef.EventBindingHandles.TryGetValue(attribute.GetEventType(), out var binder))
                binder.Binding(this, method, attribute);
            else
                WarnNoBinder(attribute);
    }

    private void SaveSubViews(BindingAttribute attribute, FieldInfo field)
    {
        if (attribute.GetComponentType() != ComponentType.SubView)
            return;
        // A dictionary gives its values, a list or array its elements, and another value is
        // wrapped as a single entry.
        IEnumerable values = field.GetValue(this) switch
        {
            IDictionary map => map.Values,
            IList list => list,
            var single => new[] { single },
        };
        // OfType drops nulls and objects that are not views: a list of three rows with one null
        // adds two entries, both sharing the field's attribute.
        foreach (var view in values.OfType<View>())
            _subViews.Add(new(view, attribute));
    }

    private static void WarnNoBinder(BindingAttribute attribute) =>
        Logger.Warning(LogTagDef.View, "Cannot find binding handle for attribute:{0}", attribute);
}
