using System.Collections;
using System.Reflection;
using GameEngine;

namespace Hotfix.Engine.Views;

/// <summary>Fills a field with one value, or with a list or dictionary of values for a range.</summary>
public abstract class FieldBinding : IBinding
{
    /// <summary>The binder's name in the error about a range field of the wrong type.</summary>
    protected virtual string RangeErrorName => "Component";

    public async Task<bool> Binding(View view, FieldInfo field, BindingAttribute attribute)
    {
        var type = field.FieldType;
        if (!attribute.UsingRangeBinding)
        {
            LogBinding("Single", attribute.GetPath(), type);
            field.SetValue(view, await GetValue(view, type, BindingHelp.RequireTransform(view, field, attribute)));
            return true;
        }
        if (!type.IsGenericType || !type.IsAssignableTo(typeof(IList)) && !type.IsAssignableTo(typeof(IDictionary)))
        {
            Logger.Error(LogTagDef.View, "{0} RangeBinding field error, FieldType:{1}", RangeErrorName, type);
            return false;
        }
        object values = Activator.CreateInstance(type)!;
        LogBinding(values is IDictionary ? "DictionaryRange" : "ListRange", attribute.GetPath(), type);
        foreach (var found in BindingHelp.RequireTransforms(view, field, attribute))
        {
            object? value = await GetValue(view, type.GetGenericArguments()[^1], found);
            if (values is IDictionary map)
                map.Add(found.Name, value);
            else
                ((IList)values).Add(value);
        }
        field.SetValue(view, values);
        return true;
    }

    protected abstract ValueTask<object?> GetValue(View view, Type type, Transform found);

    /// <param name="form">"Single", "ListRange" or "DictionaryRange".</param>
    protected virtual void LogBinding(string form, string path, Type fieldType) =>
        Logger.Debug(LogTagDef.View, $"{GetType().Name} {form}Binding path:{path}");
}
