namespace GameEngine;

/// <summary>
/// Stops the search for a click handler. On a panel's body it keeps taps from a backdrop that closes the window. With <c>all="true"</c> it
/// stops all pointer events.
/// </summary>
public sealed class Stopper : Component
{
    [Field]
    private bool _all;

    internal bool Stops(PointerEventKind kind) => _all || kind == PointerEventKind.Click;
}
