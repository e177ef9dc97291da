using System.Numerics;

namespace Hotfix.Game.Scenes.Board;

/// <summary>Resources that are shown rising at a world position. The delay is in milliseconds.</summary>
public sealed record UIResourceAddContext(int Delay, Vector3 Pos, List<ResourcesContext> ResourcesContexts);
