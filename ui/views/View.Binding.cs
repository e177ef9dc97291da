using System.Collections;
using System.Reflection;
using GameEngine;
using Hotfix.Engine.Base.Extensions;
using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Engine.Views;

public abstract partial class View
{
    /// <summary>A child by its path, or any object by its full path.</summary>
    public virtual Transform? TransformFind(string path, bool absolute = false) => SceneObject.FindByPath(path)?.Transform;

    /// <summary>Fields first, one after another, with all that belongs to the views among them. The events of widgets come last.</summary>
    private async Task BindCompoments()
    {
        var type = GetType();
        foreach (var field in type.GetFieldsEx(GetBindingDepth()))
            if (type.GetCustomAttributeEx<BindingAttribute>(field, inherit: false) is { } mark)
                field.SetValue(this, await MakeValue(field, mark));
        foreach (var method in type.GetMethodsEx(GetBindingDepth()))
        foreach (var mark in type.GetCustomAttributesEx<ComponentEventAttribute>(method, inherit: false))
            BindHandler(method, mark);
    }

    private async Task<object?> MakeValue(FieldInfo field, BindingAttribute mark)
    {
        if (!mark.UsingRangeBinding)
            return await MakeElement(field.FieldType, mark, FindBound(mark.GetPath(), mark, field));
        object values = Activator.CreateInstance(field.FieldType)!;
        foreach (string path in mark.GetPaths())
        {
            var found = FindBound(path, mark, field);
            object? value = await MakeElement(field.FieldType.GetGenericArguments()[^1], mark, found);
            if (values is IDictionary map)
                map.Add(found.Name, value);
            else
                ((IList)values).Add(value);
        }
        return values;
    }

    private async Task<object?> MakeElement(Type type, BindingAttribute mark, Transform found)
    {
        if (mark is GameObjectAttribute)
            return found.Object;
        if (mark is ComponentAttribute)
            return found.Object.GetComponent(type);
        var view = await ActivateSubViewByTransform(type, found);
        if (view is not null)
            _subViews.Add(new(view, mark));
        return view;
    }

    private void BindHandler(MethodInfo method, ComponentEventAttribute mark)
    {
        var binding = BindingDef.EventBindingHandles[mark.GetEventType()];
        int index = 0;
        foreach (string path in mark.GetPaths())
            binding.Bind(FindBound(path, mark, method).Object, this, method, mark, mark.UsingRangeBinding ? index++ : null);
    }

    private Transform FindBound(string path, BindingAttribute mark, MemberInfo member) =>
        TransformFind(path, mark.GetIsAbsolutePath())
        ?? throw new BindingException($"{GetType()}.{member.Name}: there is no object \"{path}\"");
}
