using System.Numerics;

namespace Hotfix.Game.Scenes.Board;

/// <summary>An effect at a local position of the goods layer. The delay is in milliseconds.</summary>
public sealed record EffectViewEventContext(int Delay, Vector2 Position);
