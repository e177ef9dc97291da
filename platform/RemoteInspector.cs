using GameEngine;

namespace Platform;

/// <summary>Marks the object of a debugging service that phones offer. On a desktop it does nothing and opens no port.</summary>
public sealed class RemoteInspector : Component
{
    protected override void OnAwake() => Object.SurvivesSceneChanges = true;
}
