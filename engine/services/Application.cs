namespace GameEngine;

/// <summary>
/// The program's focus, minimised state and shutdown. Components are notified through <c>OnFocusChanged</c> and <c>OnQuit</c>.
/// </summary>
public sealed class Application
{
    /// <summary>Seconds that a closing program may take to save.</summary>
    public const float QuitGraceSeconds = 1.5f;

    private bool _isTerminating;
    private bool _isInFrame;

    public bool IsFocused { get; private set; } = true;
    public bool IsMinimised { get; private set; }

    /// <summary>When true, the main loop ends after this frame.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>Raised with true when the window is minimised and with false when it is restored.</summary>
    public event Action<bool>? MinimisedChanged;

    /// <summary>Asked whenever the player or the game wants to end the program; false keeps it open.</summary>
    public Func<bool>? MayQuit { get; set; }

    /// <summary>
    /// Makes the next <see cref="Quit"/> skip <see cref="MayQuit"/>. Set by code that vetoed a quit in order to save first.
    /// </summary>
    public bool NextQuitIsFinal { get; set; }

    /// <summary>
    /// Ends the program unless <see cref="MayQuit"/> vetoes. During a frame the shutdown is deferred to the frame's end, so that no wait or
    /// update runs in a game that is already shut down.
    /// </summary>
    public void Quit()
    {
        if (HasQuit || !NextQuitIsFinal && !IsAllowed())
            return;
        HasQuit = true;
        if (!_isInFrame)
            ShutDown();
    }

    /// <summary>
    /// Handles a termination request of the system. After a veto the game has <see cref="QuitGraceSeconds"/> to finish, then it is ended
    /// anyway.
    /// </summary>
    public void Terminate()
    {
        if (_isTerminating)
            return;
        _isTerminating = true;
        GameLoop.Current.Timers.Start(
            QuitGraceSeconds,
            () =>
            {
                NextQuitIsFinal = true;
                Quit();
            },
            realTime: true
        );
        Quit();
    }

    internal void BeginFrame() => _isInFrame = !HasQuit;

    internal void EndFrame()
    {
        bool endsNow = _isInFrame && HasQuit;
        _isInFrame = false;
        if (endsNow)
            ShutDown();
    }

    /// <summary>Handles the window's focus, minimise and close events.</summary>
    internal void Handle(in InputEvent happened)
    {
        switch (happened.Kind)
        {
            case InputKind.FocusGained or InputKind.FocusLost:
                ChangeFocus(happened.Kind == InputKind.FocusGained);
                break;
            case InputKind.Minimised or InputKind.Restored:
                ChangeMinimised(happened.Kind == InputKind.Minimised);
                break;
            case InputKind.CloseRequest:
                Quit();
                break;
        }
    }

    private static void ShutDown()
    {
        ForAllComponents(static component => component.OnQuit());
        GameLoop.Current.Preferences.Save();
    }

    /// <summary>An exception in the vote counts as consent, so that the window can always be closed.</summary>
    private bool IsAllowed()
    {
        bool allowed = true;
        Guard.Run(() => allowed = MayQuit?.Invoke() ?? true);
        return allowed;
    }

    private void ChangeFocus(bool focused)
    {
        if (IsFocused == focused)
            return;
        IsFocused = focused;
        ForAllComponents(component => component.OnFocusChanged(focused));
    }

    private void ChangeMinimised(bool minimised)
    {
        if (IsMinimised == minimised)
            return;
        IsMinimised = minimised;
        if (MinimisedChanged is { } changed)
            Guard.Run(minimised, changed);
    }

    private static void ForAllComponents(Action<Component> call)
    {
        var components = new List<Component>();
        foreach (var scene in GameLoop.Current.Scenes.All)
        foreach (var root in scene.Roots)
            root.GetComponentsInChildren(components, includeInactive: false);
        foreach (var component in components)
            if (component.IsLive)
                Guard.Run(component, call);
    }
}
