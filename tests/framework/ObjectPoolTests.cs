using Ostrel.Core.ObjectPools;
using Ostrel.Core.ObjectPools.ArrayPools;
using Ostrel.Core.ObjectPools.Builtin;

namespace Tests.Framework;

public class ObjectPoolTests
{
    private sealed class Thing : IPoolObjectResetable
    {
        public static int Made;
        public int Resets;

        public Thing() => Made++;

        public void Reset() => Resets++;
    }

    [Fact]
    public void Starts_full_and_grows_with_what_comes_back()
    {
        var pool = ObjectPool<Thing>.Shared;
        Assert.Equal(128, Thing.Made);
        var taken = Enumerable.Range(0, 129).Select(_ => pool.Get()).ToHashSet();
        Assert.Equal((129, 129), (taken.Count, Thing.Made));

        foreach (var thing in taken)
            pool.Return(thing);
        var last = taken.Last();
        pool.Return(last);
        Assert.Equal(1, last.Resets);
        Assert.Same(last, pool.Get());
        Assert.NotSame(last, pool.Get());
    }

    [Fact]
    public void Collections_come_back_empty()
    {
        var list = ListPool<int>.Shared.Get();
        list.Add(1);
        ListPool<int>.Shared.Return(list);
        Assert.Same(list, ListPool<int>.Shared.Get());
        Assert.Empty(list);

        using var log = new LogRecorder();
        ListPool<int>.Shared.Return(null!);
        Assert.Equal(["Error ObjectPool: Return object cannot be null."], log.Lines);
    }

    private sealed class Managed;

    private sealed class ManagedAllocator : IPoolObjectAllocator<Managed>
    {
        public Managed Alloc() => new();

        public void Reset(Managed obj) { }
    }

    [Fact]
    public void The_manager_keeps_one_pool_a_type()
    {
        var manager = ObjectPoolManager.Shared;
        var stray = new Managed();
        manager.TryReturn(stray);
        Assert.NotSame(stray, manager.Get<Managed>());
        manager.TryReturn(stray);
        Assert.Same(stray, manager.Get<Managed>());
        Assert.Same(manager.GetObjectPool<Managed>(), manager.GetObjectPool<Managed, ManagedAllocator>());
    }

    [Fact]
    public void A_bucket_lends_a_fixed_number_of_arrays()
    {
        var bucket = new Bucket<byte>(16, 2);
        byte[] first = bucket.Rent()!;
        Assert.Equal(16, first.Length);
        Assert.NotNull(bucket.Rent());
        Assert.Null(bucket.Rent());
        Assert.Throws<ArgumentException>(() => bucket.Return(new byte[15]));
        bucket.Return(first);
        Assert.Same(first, bucket.Rent());
    }
}
