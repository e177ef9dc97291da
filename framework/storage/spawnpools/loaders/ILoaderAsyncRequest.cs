using System.Collections;
using GameEngine;
using Ostrel.Core.Asynchronous;
using Ostrel.Core.Base;

namespace Ostrel.Core.SpawnPools.Loaders;

/// <summary>An object on its way; a routine can yield it. Whoever received the request destroys it.</summary>
public interface ILoaderAsyncRequest : IAsyncRequest, IBaseObject, IEnumerator
{
    /// <summary>Also after a failure.</summary>
    bool IsFinished { get; }

    /// <summary>Why there is no object; null when all went well.</summary>
    Exception? Error { get; }

    /// <summary>Throws the <see cref="Error"/> when there is one.</summary>
    /// <exception cref="SpawnObjectNotReadyException">The request is not finished.</exception>
    SceneObject GetGameObject();
}
