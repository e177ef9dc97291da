namespace GameEngine;

/// <summary>
/// The search for a handler ends here. On the body of a panel it keeps taps from the window that closes itself when tapped;
/// with <c>all="true"</c> it blocks drags and everything else, too.
/// </summary>
public sealed class Stopper : Component
{
    [Field]
    private bool _all;

    public bool All
    {
        get => _all;
        set => _all = value;
    }

    internal bool Stops(PointerEventKind kind) => _all || kind == PointerEventKind.Click;
}
