namespace Hotfix.Game.Entities;

/// <summary>Somebody who builds, fells and digs on one island.</summary>
public sealed class Worker(int id, long expire, ulong itemIndex = 0)
{
    public int Id { get; } = id;

    /// <summary>When a hired one leaves; below 1 for those who stay.</summary>
    public long Expire { get; set; } = expire;

    /// <summary>The item on which he works, or 0.</summary>
    public ulong ItemIndex { get; set; } = itemIndex;

    public bool IsExpire() => Expire >= 1 && ServerClock.Now >= Expire;

    /// <summary>Also when his item is gone or its work is over.</summary>
    public bool WorkerIsFree() =>
        ItemIndex == 0
        || HotfixApp.Instance().GetEntityManager().GetEntity<GoodsEntity>(EntityType.Goods, ItemIndex) is not { } item
        || ServerClock.Now >= item.GetLongProperty(GoodsPropertyType.StartWorkerTime) + item.GetIntProperty(GoodsPropertyType.WorkTime);
}
