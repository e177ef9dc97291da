/*
 * Lets the holder of a component reach the container it is bound to, or null when unbound.
 */
namespace Ostrel.Core.Components;

public interface IComponent
{
    IContainer? GetContainer();
}
