/*
 * Holds components in a dictionary keyed by the type they were requested with. AddComponent
 * creates an instance by reflection and binds it to this container, and RemoveComponent unbinds
 * and destroys it. Destroying the container destroys the components it still holds.
 */
using System.Reflection;
using Ostrel.Core.Loggers;

namespace Ostrel.Core.Components;

/// <summary>Binds and destroys its components; creating them is left to them or to its owner.</summary>
public abstract class Container : Component, IContainer
{
    /// <summary>
    /// Lookups match the exact key type: a component added as a derived class is not found by
    /// asking for its base class.
    /// </summary>
    private readonly Dictionary<Type, Component> _components = [];

    protected override void OnCreate() { }

    protected override void OnDestroy() => RemoveAllComponents();

    public T? AddComponent<T>()
        where T : class => AddComponent(typeof(T)) as T;

    public IComponent? AddComponent(Type type)
    {
        if (_components.TryGetValue(type, out var held))
        {
            Logger.Error("Component '{0}' has already exist.", type.Name);
            return held;
        }
        // Needs a public parameterless constructor, or CreateInstance throws. An instance that is
        // not a Component is dropped and null is returned.
        if (Activator.CreateInstance(type) is not Component component)
            return null;
        // Registered before binding, so OnBind can already find the component through the
        // container, and adding the same type from there returns this instance.
        _components.Add(type, component);
        component.BindTo(this);
        return component;
    }

    public void RemoveComponent<T>() => RemoveComponent(typeof(T));

    public void RemoveComponent(Type type)
    {
        if (!_components.TryGetValue(type, out var component))
            return;
        // Unbinding comes first, so OnUnbind runs before the component is destroyed and while
        // GetContainer still returns this container.
        component.UnBindFrom(this);
        component.Destroy();
        _components.Remove(type);
    }

    public void RemoveAllComponents()
    {
        foreach (var component in _components.Values)
            component.Destroy();
        _components.Clear();
    }

    public T? GetComponent<T>()
        where T : class => _components.GetValueOrDefault(typeof(T)) as T;

    /// <summary>
    /// Throws KeyNotFoundException for a type that is not held, whereas the generic overload
    /// returns null.
    /// </summary>
    public IComponent GetComponent(Type type) => _components[type];

    public IComponent[] GetAllComponents() => [.. _components.Values];

    /// <summary>
    /// Finds the method by name on each component's runtime class, private ones included. The name
    /// must not be overloaded there, or GetMethod throws. An exception inside the method arrives
    /// wrapped in TargetInvocationException and ends the loop.
    /// </summary>
    public void Broadcast(string method, params object?[] args)
    {
        const BindingFlags any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var component in _components.Values)
            component.GetType().GetMethod(method, any)?.Invoke(component, args);
    }
}
