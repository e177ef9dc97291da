/*
 * Contract for adding, finding, removing and broadcasting to components by type, implemented by
 * Container.
 */
namespace Ostrel.Core.Components;

/// <summary>Owns at most one component of each class.</summary>
public interface IContainer
{
    T? AddComponent<T>()
        where T : class;
    IComponent? AddComponent(Type type);
    void RemoveComponent<T>();
    void RemoveComponent(Type type);
    void RemoveAllComponents();
    T? GetComponent<T>()
        where T : class;
    IComponent GetComponent(Type type);
    IComponent[] GetAllComponents();
    /// <summary>
    /// Components without a method of that name are skipped.
    /// </summary>
    void Broadcast(string method, params object?[] args);
}
