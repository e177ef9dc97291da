using System.Numerics;

namespace Hotfix.Game.Scenes.Board;

/// <summary>A popup that wants to be seen as a whole: the middle of its lower edge on the screen, and its size in units of its canvas.</summary>
public sealed record UIInScreenContext(Vector2 ScreenPoint, Vector2 SizeDelta);
