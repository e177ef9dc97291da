using System.Numerics;

namespace Hotfix.Game.Scenes.Board;

/// <summary>
/// A popup that must be fully on screen: the screen point of the middle of its bottom edge, and its size in canvas units.
/// </summary>
public sealed record UIInScreenContext(Vector2 ScreenPoint, Vector2 SizeDelta);
