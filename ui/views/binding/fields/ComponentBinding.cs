/*
 * Fills view fields with components, looked up by the field's or the element's type on the
 * transforms that the base class found.
 */
using GameEngine;

namespace Hotfix.Engine.Views;

public sealed class ComponentBinding : FieldBinding
{
    /// <summary>
    /// The lookup is synchronous, so the returned task is already complete.
    /// </summary>
    protected override ValueTask<object?> GetValue(View view, Type type, Transform found) => new(found.Object.GetComponent(type));

    protected override void LogBinding(string form, string path, Type fieldType)
    {
        if (form == "Single")
            Logger.Debug(LogTagDef.View, $"ComponentBinding SingleComponentBinding path:{path} type:{fieldType}");
        else
            Logger.Debug(LogTagDef.View, $"Component {form}Binding path:{path} type:{fieldType}");
    }
}
