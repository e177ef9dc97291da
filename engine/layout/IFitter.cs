namespace GameEngine;

/// <summary>A component that gives its object the size which the content asks for.</summary>
internal interface IFitter
{
    bool Fits(int axis);
}
