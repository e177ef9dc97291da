using System.Numerics;

namespace Ostrel.Core.SpawnPools;

public sealed record SpawnPoolsSetting
{
    public const int DefaultCapacity = 40;
    public const int DefaultLifeTime = 9000;
    public const int DefaultGCInterval = 600;
    public const int DefaultAsyncUploadCount = int.MaxValue;
    public static readonly Vector3 DefaultRootPosition = new(-1000);
    public static readonly SpawnPoolsSetting Default = new();

    /// <summary>How many pools, the most used ones, keep their idle objects through a collection.</summary>
    public int Capacity { get; init; } = DefaultCapacity;

    /// <summary>A pool that was not used for more frames than these is emptied by a collection.</summary>
    public int LifeTime { get; init; } = DefaultLifeTime;

    /// <summary>Calls of <c>Update</c> from one collection to the next.</summary>
    public int GCInterval { get; init; } = DefaultGCInterval;

    /// <summary>How many asynchronous loads run at once.</summary>
    public int AsyncUploadCount { get; init; } = DefaultAsyncUploadCount;
    public Vector3 RootPosition { get; init; } = DefaultRootPosition;
    public PoolObjectHiddenType HiddenType { get; init; }
}
