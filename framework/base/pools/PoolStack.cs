namespace Ostrel.Core.ObjectPools;

/// <summary>The idle objects of a pool: a stack without duplicates.</summary>
internal sealed class PoolStack<T>
    where T : class
{
    private readonly Lock _lock = new();
    private readonly Stack<T> _objects = new(ObjectPool.InitSize);
    private readonly HashSet<T> _members = new(ObjectPool.InitSize, ReferenceEqualityComparer.Instance);

    public T? Pop()
    {
        lock (_lock)
        {
            if (!_objects.TryPop(out var obj))
                return null;
            _members.Remove(obj);
            return obj;
        }
    }

    /// <summary>Ignores an object that is already in the stack.</summary>
    public void Push(T obj, Action<T>? reset = null)
    {
        lock (_lock)
        {
            if (!_members.Add(obj))
                return;
            reset?.Invoke(obj);
            _objects.Push(obj);
        }
    }
}
