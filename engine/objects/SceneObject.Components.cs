/*
 * Adds components to an object, looks them up and calls their methods by name. Both public ways of
 * adding end in one private method that attaches the component, raises the tree version and runs
 * the start-up callbacks in a fixed order. Lookups scan the list in the order of addition, so the
 * first match wins, and the tree variants repeat that scan on descendants or ancestors.
 */
namespace GameEngine;

public sealed partial class SceneObject
{
    public T AddComponent<T>()
        where T : Component, new() => (T)AddComponent(new T());

    /// <summary>
    /// The type must derive from Component and have a public parameterless constructor, or the
    /// creation or the cast throws.
    /// </summary>
    public Component AddComponent(Type type) => AddComponent((Component)Activator.CreateInstance(type)!);

    private Component AddComponent(Component component)
    {
        if (IsDestroyed)
            EngineLog.Warning($"A {component.GetType().Name} was added to the destroyed object \"{_name}\".");
        // Attaching comes first because the callbacks below may read Object; RefreshLive comes
        // last so that the component is awake before it can be enabled.
        Attach(component);
        GameLoop.Current.TreeVersion++;
        component.OnFieldsSet();
        component.Awake();
        component.RefreshLive();
        return component;
    }

    internal void Attach(Component component)
    {
        component.Object = this;
        _components.Add(component);
    }

    internal void Remove(Component component)
    {
        _components.Remove(component);
        GameLoop.Current.TreeVersion++;
    }

    /// <summary>Returns the first component that is assignable to this type.</summary>
    public T? GetComponent<T>()
        where T : class
    {
        foreach (var component in _components)
            if (component is T found)
                return found;
        return null;
    }

    public Component? GetComponent(Type type)
    {
        foreach (var component in _components)
            if (type.IsInstanceOfType(component))
                return component;
        return null;
    }

    /// <summary>
    /// Appends without clearing the list, which lets GetComponentsInChildren gather a whole tree
    /// into one list.
    /// </summary>
    public void GetComponents<T>(List<T> found)
        where T : class
    {
        foreach (var component in _components)
            if (component is T match)
                found.Add(match);
    }

    /// <summary>Collects the object's own components first and then those of its descendants, depth first.</summary>
    public void GetComponentsInChildren<T>(List<T> found, bool includeInactive = true)
        where T : class
    {
        // Descendants of an inactive object are inactive too, so the whole branch can be skipped.
        if (!includeInactive && !ActiveInHierarchy)
            return;
        GetComponents(found);
        for (int i = 0; i < Transform.ChildCount; i++)
            Transform.GetChild(i).Object.GetComponentsInChildren(found, includeInactive);
    }

    public T? GetComponentInChildren<T>(bool includeInactive = true)
        where T : class
    {
        if (!includeInactive && !ActiveInHierarchy)
            return null;
        if (GetComponent<T>() is { } own)
            return own;
        for (int i = 0; i < Transform.ChildCount; i++)
            if (Transform.GetChild(i).Object.GetComponentInChildren<T>(includeInactive) is { } found)
                return found;
        return null;
    }

    /// <summary>
    /// Starts at this object itself and climbs to the root, whether or not the objects are active.
    /// </summary>
    public T? GetComponentInParent<T>()
        where T : class
    {
        for (var at = Transform; at is not null; at = at.Parent)
            if (at.Object.GetComponent<T>() is { } found)
                return found;
        return null;
    }

    /// <summary>Calls a public or private method by name on the first component that has it. Returns false when none has.</summary>
    public bool Send(string method, params object?[] arguments)
    {
        const System.Reflection.BindingFlags any =
            System.Reflection.BindingFlags.Instance | System.Reflection.BindingFlags.Public | System.Reflection.BindingFlags.NonPublic;
        // The argument count must match as well: Send("Hit", 5) passes over a component whose Hit
        // takes no parameters and tries the next.
        foreach (var component in _components)
            if (component.GetType().GetMethod(method, any) is { } found && found.GetParameters().Length == arguments.Length)
            {
                Guard.Run((found, component, arguments), static call => call.found.Invoke(call.component, call.arguments));
                return true;
            }
        return false;
    }
}
