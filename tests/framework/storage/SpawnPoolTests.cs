using System.Numerics;
using GameEngine;
using Ostrel.Core.Base;
using Ostrel.Core.SpawnPools;
using Ostrel.Core.SpawnPools.Snapshots;

namespace Tests.Framework.Storage;

public sealed class SpawnPoolTests : IDisposable
{
    private const string Template = "Assets/Bundles/UI/UICommon/Kit/Confetti.prefab";

    /// <summary>The same template by another name, and so another pool.</summary>
    private const string Other = "Assets/Bundles/UI/UICommon/Kit/Confetti";

    private readonly TestLoop _loop = new(content: true);
    private readonly LogRecorder _log = new();
    private readonly SpawnPools _pools = new();

    public void Dispose()
    {
        _log.Dispose();
        _loop.Dispose();
    }

    [Theory]
    [InlineData(PoolObjectHiddenType.Deactive, false)]
    [InlineData(PoolObjectHiddenType.Position, true)]
    public void Objects_are_hidden_and_handed_out_again_in_order(PoolObjectHiddenType hidden, bool activeWhenIdle)
    {
        var pool = PoolWith(new() { HiddenType = hidden });
        SceneObject[] items = [pool.Spawn()!, pool.Spawn()!];
        items[1].Transform.LocalPosition = new(5, 0, 0);
        pool.Recycle(items[1]);
        pool.Recycle(items[0]);
        Assert.Equal((activeWhenIdle, -995), (items[1].Active, items[1].Transform.Position.X));
        Assert.StartsWith($"SpawnPools(1)/Pool({Template})/", items[1].Path);

        Assert.Same(items[1], pool.Spawn());
        Assert.True(items[1] is { Active: true, Transform: { Parent: null, Position.X: 5 } });
        Assert.Equal((2, 3, 1), (items[1].GetComponent<PoolObjectIdentity>()!.UniqueId, pool.SpawnedTimes, pool.Count));

        _pools.Destroy();
        Assert.Equal([true, false], items.Select(item => item.IsDestroyed));
        Assert.Empty(_log.Lines);
    }

    [Fact]
    public void Misuse_is_logged_and_never_hands_an_object_out_twice()
    {
        _loop.ExpectErrors();
        var pool = PoolWith(new());
        var item = pool.Spawn()!;
        pool.Recycle(item);
        pool.Recycle(item);
        Assert.Equal((1, false), (pool.Count, item.IsDestroyed));

        SceneObject[] strangers = [new("Plain"), _pools[Other]!.Spawn()!];
        Array.ForEach(strangers, pool.Recycle);
        Assert.All(strangers, stranger => Assert.True(stranger.IsDestroyed));
        item.Destroy();
        Assert.False(pool.Spawn()!.IsDestroyed);
        Assert.Equal(["Error", "Error", "Error", "Warning", "Warning"], _log.Lines.Select(line => line.Split(' ')[0]));
        Assert.Equal("Load asset failed: none", Assert.Throws<SpawnObjectLoadException>(() => _pools["none"]!.Spawn()).Message);
    }

    [Fact]
    public void A_request_counts_one_spawn_when_its_object_is_first_taken()
    {
        var pool = PoolWith(new());
        var request = pool.SpawnAsync();
        Assert.Throws<SpawnObjectNotReadyException>(request.GetGameObject);
        _loop.StepUntil(() => request.IsFinished);
        Assert.Equal(0, pool.SpawnedTimes);
        var item = request.GetGameObject();
        Assert.Same(item, request.GetGameObject());
        Assert.Equal((1, true), (pool.SpawnedTimes, item.Active));
        request.Destroy();
        Assert.Throws<BaseObjectDestroyedException>(request.GetGameObject);

        pool.Recycle(item);
        Assert.Same(item, pool.SpawnAsync().GetGameObject());
    }

    [Fact]
    public void A_failed_load_ends_its_request_and_holds_up_no_preload_even_with_one_runner()
    {
        _loop.ExpectErrors();
        var pool = PoolWith(new() { AsyncUploadCount = 1 });
        var failed = _pools["none"]!.SpawnAsync();
        var preload = _pools.PreloadAsync([Template, "none", Other]);
        _loop.StepUntil(() => preload.IsFinished);
        Assert.Same(failed.Error, Assert.Throws<SpawnObjectLoadException>(failed.GetGameObject));
        Assert.Equal((1, 1, 1), (pool.Count, pool.SpawnedTimes, _pools[Other]!.Count));
    }

    [Fact]
    public void A_collection_empties_the_pools_used_least_or_too_long_ago()
    {
        var busy = PoolWith(
            new()
            {
                Capacity = 1,
                LifeTime = 10,
                GCInterval = 2,
            }
        );
        var rare = _pools[Other]!;
        foreach (var pool in (IPool[])[rare, busy, busy])
            pool.Recycle(pool.Spawn());
        _loop.Step(10);
        _pools.Update();
        Assert.Equal((1, 1), (busy.Count, rare.Count));
        _pools.Update();
        Assert.Equal((1, 0), (busy.Count, rare.Count));
        _loop.Step();
        _pools.Update();
        _pools.Update();
        Assert.Equal(0, busy.Count);
    }

    [Fact]
    public void A_snapshot_restores_what_was_there_and_leaves_what_came_later()
    {
        var root = new SceneObject("Root");
        var child = new SceneObject("Child", root.Transform)
        {
            Active = false,
            Tag = "old",
            Layer = 3,
        };
        var collider = child.AddComponent<BoxCollider>();
        var doomed = new SceneObject("Doomed", root.Transform);
        var snapshot = new PoolObjectSnapshot();
        snapshot.Create(root, [typeof(string)]);
        snapshot.Take();

        (child.Tag, child.Layer, child.Transform.LocalScale, collider.Enabled) = ("new", 4, new(2), false);
        doomed.Destroy();
        var late = new SceneObject("Late", root.Transform) { Tag = "late" };
        var lateRenderer = root.AddComponent<SpriteRenderer>();
        snapshot.Restore();
        Assert.Equal(("old", 3, Vector3.One, true), (child.Tag, child.Layer, child.Transform.LocalScale, collider.Enabled));
        Assert.Equal(("late", false), (late.Tag, lateRenderer.Enabled));

        child.Tag = "new";
        snapshot.Reset();
        snapshot.Restore();
        Assert.Equal("new", child.Tag);
    }

    private IPool PoolWith(SpawnPoolsSetting setting)
    {
        _pools.Create(null, setting);
        return _pools[Template]!;
    }
}
