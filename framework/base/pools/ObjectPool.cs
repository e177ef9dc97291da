using Ostrel.Core.Loggers;

namespace Ostrel.Core.ObjectPools;

/// <summary>The base of all object pools. A pool is prefilled before its first use and is thread-safe.</summary>
public abstract class ObjectPool
{
    public const int InitSize = 128;

    protected static readonly LogTag PoolLogTag = new("ObjectPool");

    internal void Initialize() => OnInitialize();

    protected abstract void OnInitialize();
}
