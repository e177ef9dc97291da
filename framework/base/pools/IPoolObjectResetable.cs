namespace Ostrel.Core.ObjectPools;

/// <summary>An object that resets itself when it is returned to a pool without an allocator.</summary>
public interface IPoolObjectResetable
{
    void Reset();
}
