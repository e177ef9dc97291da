namespace GameEngine;

/// <summary>A component that moves by itself while the game's time goes on.</summary>
internal interface IPlaying
{
    void Step();

    /// <summary>While this part of the world is off the screen, steps may be left out.</summary>
    Rect Area => Rect.Everywhere;
}
