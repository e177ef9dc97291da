using GameEngine;

namespace Ostrel.Core.Coroutine;

/// <summary>Starts the waiting tasks of its pool in every frame.</summary>
public sealed class CoroutinePoolBehaviour : Component, IUpdated
{
    public CoroutinePool? Pool { get; set; }

    public void Update() => Pool?.OnUpdate();
}
