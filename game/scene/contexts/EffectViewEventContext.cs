using System.Numerics;

namespace Hotfix.Game.Scenes.Board;

/// <summary>An effect at a place of the board, after so many milliseconds.</summary>
public sealed record EffectViewEventContext(int Delay, Vector2 Position);
