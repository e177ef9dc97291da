/*
 * Lets a routine yield a preload and ask whether it has finished.
 */
using System.Collections;
using Ostrel.Core.Asynchronous;
using Ostrel.Core.Base;

namespace Ostrel.Core.SpawnPools.Loaders;

public interface IPreloadAsyncRequest : IAsyncRequest, IBaseObject, IEnumerator
{
    bool IsFinished { get; }
}
