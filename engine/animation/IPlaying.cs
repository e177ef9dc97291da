namespace GameEngine;

/// <summary>A component that moves by itself while the game's time goes on.</summary>
internal interface IPlaying
{
    void Step();
}
