using System.Collections;
using GameEngine;
using Ostrel.Core.Asynchronous;
using Ostrel.Core.Base;

namespace Ostrel.Core.SpawnPools.Loaders;

/// <summary>A request for an object; a routine can yield it. The caller destroys the request.</summary>
public interface ILoaderAsyncRequest : IAsyncRequest, IBaseObject, IEnumerator
{
    /// <summary>Also true after a failure.</summary>
    bool IsFinished { get; }

    /// <summary>The exception that ended the load, or null.</summary>
    Exception? Error { get; }

    /// <summary>Throws the <see cref="Error"/> when there is one.</summary>
    /// <exception cref="SpawnObjectNotReadyException">The request is not finished.</exception>
    SceneObject GetGameObject();
}
