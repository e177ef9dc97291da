namespace GameEngine;

/// <summary>A component that resizes its object to the preferred size of its content.</summary>
internal interface IFitter
{
    bool Fits(int axis);
}
