namespace GameEngine;

/// <summary>
/// A component that makes the whole rectangle of its object take touches when nothing is drawn there. Where there is a picture, that decides.
/// </summary>
internal interface ITouchArea
{
    bool TakesTouches { get; }
}
