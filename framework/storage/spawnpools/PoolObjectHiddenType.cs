namespace Ostrel.Core.SpawnPools;

public enum PoolObjectHiddenType
{
    Deactive = 0,

    /// <summary>Idle objects stay active, below a root that lies far away.</summary>
    Position = 1,
}
