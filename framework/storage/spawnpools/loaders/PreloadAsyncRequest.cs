/*
 * Starts the loads of all paths together, then polls them in each step until none is left. Each
 * loaded object is taken from its request and recycled, which leaves it idle in its pool, and the
 * request is destroyed.
 */
using System.Collections;
using GameEngine;
using Ostrel.Core.Asynchronous;
using Ostrel.Core.Loggers;

namespace Ostrel.Core.SpawnPools.Loaders;

/// <summary>Puts an idle object into the pool of each path. A path that fails is logged by its request and passed over.</summary>
public class PreloadAsyncRequest : AsyncRequest<ISpawnPools, IEnumerable<string>>, IPreloadAsyncRequest
{
    protected override IEnumerator OnProcess(ISpawnPools pools, IEnumerable<string> assetPaths)
    {
        var loads = new List<(string Path, ILoaderAsyncRequest Request)>();
        // A path without a pool is skipped. SpawnAsync prefers an idle object, so a pool that
        // already has one ends with one, not two.
        foreach (string path in assetPaths)
            if (pools[path] is { } pool)
                loads.Add((path, pool.SpawnAsync()));
        var clock = GameLoop.Current.Clock;
        double start = clock.RealTime;

        while (loads.Count > 0)
        {
            // Runs backwards, so that RemoveAt shifts only entries already visited.
            for (int i = loads.Count - 1; i >= 0; i--)
            {
                var (path, request) = loads[i];
                if (!request.IsFinished)
                    continue;
                loads.RemoveAt(i);
                if (request.Error == null)
                {
                    // GetGameObject must come first: it gives a new object the identity without
                    // which Recycle would destroy it. It also counts as a spawn.
                    pools[path]!.Recycle(request.GetGameObject());
                    Logger.Info("[SpawnPools] Preload asset finished, cost: {0:0.000}s, path: {1}", clock.RealTime - start, path);
                }
                request.Destroy();
            }
            yield return null;
        }
    }
}
