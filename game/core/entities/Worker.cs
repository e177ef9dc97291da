namespace Hotfix.Game.Entities;

/// <summary>A worker, who builds, fells and digs on one island.</summary>
public sealed class Worker(int id, long expire, ulong itemIndex = 0)
{
    public int Id { get; private set; } = id;

    /// <summary>The server time at which a hired worker leaves; below 1 for a permanent worker.</summary>
    public long Expire { get; set; } = expire;

    /// <summary>The goods index of the item that the worker is busy with, or 0.</summary>
    public ulong ItemIndex { get; set; } = itemIndex;

    public void CopyFrom(Worker other) => (Id, Expire, ItemIndex) = (other.Id, other.Expire, other.ItemIndex);

    public bool IsValid() => Id > 0;

    public bool IsExpire() => Expire >= 1 && ServerClock.Now >= Expire;

    /// <summary>A worker is also free when his item is gone or its work time is over.</summary>
    public bool WorkerIsFree() =>
        ItemIndex == 0
        || HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, ItemIndex) is not { } item
        || ServerClock.Now >= item.GetLongProperty(GoodsPropertyType.StartWorkerTime) + item.GetIntProperty(GoodsPropertyType.WorkTime);
}
