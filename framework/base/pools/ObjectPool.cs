using Ostrel.Core.Loggers;

namespace Ostrel.Core.ObjectPools;

/// <summary>What all pools have in common: they are filled before anyone sees them, and may be used from any thread.</summary>
public abstract class ObjectPool
{
    public const int InitSize = 128;

    protected static readonly LogTag PoolLogTag = new("ObjectPool");

    internal void Initialize() => OnInitialize();

    protected abstract void OnInitialize();
}
