/*
 * Compares the binding attributes of a view class with a template, without opening the view.
 * FindGaps starts a check that walks the bound fields and event methods, looks up their objects
 * and adds a line to a shared list for each gap. Sub-views and list items are checked by further
 * instances that write to the same list, so one call covers the nested views too.
 */
using System.Reflection;
using System.Runtime.CompilerServices;
using GameEngine;
using Hotfix.Engine.Base.Extensions;
using Hotfix.Engine.Views;
using Hotfix.Game.UI.Common.UILayoutGroup;
using Ostrel.UI.Layout.Poolable;

namespace Tests.UI.Views;

/// <summary>Lists the objects, components and widgets that a view binds and its template lacks.</summary>
internal sealed class TemplateCheck(Type viewType, SceneObject template, List<string> gaps)
{
    /// <summary>An uninitialized instance, because view constructors need a running game.</summary>
    private readonly View _view = (View)RuntimeHelpers.GetUninitializedObject(viewType);

    public static IEnumerable<string> FindGaps(Type viewType, SceneObject template)
    {
        var gaps = new List<string>();
        new TemplateCheck(viewType, template, gaps).Run();
        return gaps;
    }

    /// <summary>
    /// The method is looked up on View, but the call still reaches an override in the given type.
    /// It runs on an instance without a constructor call, so an override must not rely on fields.
    /// </summary>
    public static int BindingDepthOf(Type viewType) =>
        (int)
            typeof(View)
                .GetMethod("GetBindingDepth", BindingFlags.NonPublic | BindingFlags.Instance)!
                .Invoke(RuntimeHelpers.GetUninitializedObject(viewType), null)!;

    private void Run()
    {
        int depth = BindingDepthOf(viewType);
        foreach (var field in viewType.GetFieldsEx(depth))
            if (field.GetCustomAttribute<BindingAttribute>() is { } mark)
                foreach (var found in FindObjects(field, mark))
                    CheckField(field, mark, found);
        foreach (var method in viewType.GetMethodsEx(depth))
        foreach (var mark in method.GetCustomAttributes<ComponentEventAttribute>())
        foreach (var found in FindObjects(method, mark))
            CheckHandler(method, mark, found);
        if (IsList(viewType) && template.GetComponent<UIPoolableLayoutGroup>() is { } list)
            CheckItem(list);
    }

    /// <summary>
    /// Missing objects are reported while the result is enumerated, so a caller has to run through
    /// all of it.
    /// </summary>
    private IEnumerable<SceneObject> FindObjects(MemberInfo member, BindingAttribute mark)
    {
        if (mark.GetIsAbsolutePath()) // absolute paths point into a scene, not into the template
            yield break;
        foreach (string path in mark.GetPaths())
            if (template.Find(path) is { } found)
                yield return found;
            else
                Report(member, template, $"lacks \"{path}\"");
    }

    private void CheckField(FieldInfo field, BindingAttribute mark, SceneObject found)
    {
        // The last type argument is the element: UIText for a list of texts, and the value type
        // for a dictionary keyed by name.
        var type = mark.UsingRangeBinding ? field.FieldType.GetGenericArguments()[^1] : field.FieldType;
        if (mark is SubViewAttribute)
            new TemplateCheck(type, found, gaps).Run();
        else if (mark is ComponentAttribute && found.GetComponent(type) is null)
            Report(field, found, $"has no {type.Name}");
    }

    /// <summary>
    /// Lets the real binder try the connection, so a gap reads just as it would in the running
    /// game. Only a BindingException counts as a gap; other exceptions end the check.
    /// </summary>
    private void CheckHandler(MethodInfo method, ComponentEventAttribute mark, SceneObject found)
    {
        try
        {
            var binder = BindingDef.EventBindingHandles[mark.GetEventType()];
            if (mark.UsingRangeBinding)
                binder.OnRangBinding(_view, method, mark, [found.Transform]);
            else
                binder.OnSingleBinding(_view, method, mark, found.Transform);
        }
        catch (BindingException error)
        {
            gaps.Add(error.Message);
        }
    }

    /// <summary>Checks the item view of a list against the list's item template.</summary>
    private void CheckItem(UIPoolableLayoutGroup list)
    {
        // The list's type argument is the view class of one item, and its prototype serves as the
        // template for it.
        if (list.PrototypePrefab is { } item)
            new TemplateCheck(viewType.GetGenericArguments()[0], item, gaps).Run();
        else
            Report(viewType, template, "has a list without an item");
    }

    private void Report(MemberInfo member, SceneObject at, string gap) => gaps.Add($"{viewType.Name}.{member.Name}: {at.Path} {gap}");

    /// <summary>
    /// Holds for the generic list type itself, not for a class derived from it.
    /// </summary>
    private static bool IsList(Type type) => type.IsGenericType && type.GetGenericTypeDefinition() == typeof(UILayoutGroup<>);
}
