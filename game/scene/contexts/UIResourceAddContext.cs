using System.Numerics;

namespace Hotfix.Game.Scenes.Board;

/// <summary>What is gained at a place in the world. The delay is in milliseconds.</summary>
public sealed record UIResourceAddContext(int Delay, Vector3 Pos, List<ResourcesContext> ResourcesContexts);
