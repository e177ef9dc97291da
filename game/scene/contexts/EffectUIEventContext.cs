using System.Numerics;

namespace Hotfix.Game.Scenes.Board;

/// <summary>An effect beside a place in the world. The delay is in milliseconds.</summary>
public sealed record EffectUIEventContext(int Delay, Vector3 WorldPosition, Vector3 Offset);
