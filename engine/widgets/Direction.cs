/*
 * Tells the horizontal axis from the vertical; the default value is Horizontal.
 */
namespace GameEngine;

public enum Direction
{
    Horizontal,
    Vertical,
}
