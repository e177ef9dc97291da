/*
 * Wraps an object from a pool's queue in a request, so that a caller of SpawnAsync handles idle
 * and newly loaded objects alike.
 */
using System.Collections;
using GameEngine;
using Ostrel.Core.ObjectPools;

namespace Ostrel.Core.SpawnPools.Loaders;

/// <summary>The request for an idle object, which needs no loading.</summary>
public sealed class LoadAsyncRequestOnLoaded : LoadAsyncRequest
{
    public static LoadAsyncRequestOnLoaded Create(SceneObject idle)
    {
        var request = ObjectPool<LoadAsyncRequestOnLoaded>.Shared.Get();
        request.Create();
        // Must follow Create, which clears Loaded.
        request.Loaded = idle;
        return request;
    }

    protected override IEnumerator OnProcessLoad()
    {
        IsFinished = true;
        yield break;
    }

    protected override void OnDestroy()
    {
        base.OnDestroy();
        // Returned only after the base class has cleared the object and the callbacks, so that the
        // next user finds none of them.
        ObjectPool<LoadAsyncRequestOnLoaded>.Shared.Return(this);
    }
}
