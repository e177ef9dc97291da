namespace Ostrel.Core.ObjectPools;

/// <summary>Cleans itself when it goes back to a pool that has no allocator.</summary>
public interface IPoolObjectResetable
{
    void Reset();
}
