namespace GameEngine;

/// <summary>A component that <see cref="ClipList"/> steps in every frame while it plays.</summary>
internal interface IPlaying
{
    void Step();

    /// <summary>Steps may be skipped while this world rectangle is off the screen.</summary>
    Rect Area => Rect.Everywhere;
}
