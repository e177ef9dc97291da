namespace Ostrel.Core.ObjectPools.ArrayPools;

/// <summary>A fixed number of arrays of one length, made when they are first rented.</summary>
internal sealed class Bucket<T>(int bufferLength, int numberOfBuffers)
{
    private readonly T[]?[] _buffers = new T[]?[numberOfBuffers];
    private readonly Lock _lock = new();
    private int _index;

    public int Id => GetHashCode();

    /// <summary>Returns null when all arrays are rented; the pool then allocates one.</summary>
    public T[]? Rent()
    {
        T[]? buffer;
        lock (_lock)
        {
            if (_index == _buffers.Length)
                return null;
            buffer = _buffers[_index];
            _buffers[_index++] = null;
        }
        return buffer ?? new T[bufferLength];
    }

    public void Return(T[] array)
    {
        if (array.Length != bufferLength)
            throw new ArgumentException("Buffer not from pool", nameof(array));
        lock (_lock)
            if (_index > 0)
                _buffers[--_index] = array;
    }
}
