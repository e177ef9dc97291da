/*
 * Lends objects through Get and takes them back through Return.
 */
namespace Ostrel.Core.ObjectPools;

public interface IObjectPool<T>
{
    T Get();
    void Return(T obj);
}
