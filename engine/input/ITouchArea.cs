namespace GameEngine;

/// <summary>Makes its object's whole rectangle receive touches if the object has no graphic. Otherwise the graphic decides.</summary>
internal interface ITouchArea
{
    bool TakesTouches { get; }
}
