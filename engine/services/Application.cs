namespace GameEngine;

/// <summary>
/// The running program as a whole: whether the player looks at it, and how it ends. Components hear of a change of focus and of the end
/// through their own hooks.
/// </summary>
public sealed class Application
{
    /// <summary>Seconds that a closing program may take to save.</summary>
    public const float QuitPatience = 1.5f;

    private bool _isTerminating;
    private bool _isInFrame;

    public bool IsFocused { get; private set; } = true;
    public bool IsMinimised { get; private set; }

    /// <summary>The main loop ends after this frame.</summary>
    public bool HasQuit { get; private set; }

    /// <summary>True when the game goes to the background, false when it comes back.</summary>
    public event Action<bool>? MinimisedChanged;

    /// <summary>Asked whenever the player or the game wants to end the program; false keeps it open.</summary>
    public Func<bool>? MayQuit { get; set; }

    /// <summary>The next <see cref="Quit"/> asks nobody: for whoever refused one, has done what was left to do and now wants to end it.</summary>
    public bool NextQuitIsFinal { get; set; }

    /// <summary>
    /// Ends the program unless somebody objects. All objects still exist when their components hear of it. Within a frame they hear of it at its
    /// end, so that no wait or update goes on in a game that is already taken apart.
    /// </summary>
    public void Quit()
    {
        if (HasQuit || !NextQuitIsFinal && !IsAllowed())
            return;
        HasQuit = true;
        if (!_isInFrame)
            ShutDown();
    }

    /// <summary>The system wants the program gone. Whoever objects has <see cref="QuitPatience"/> to finish; then it ends without asking.</summary>
    public void Terminate()
    {
        if (_isTerminating)
            return;
        _isTerminating = true;
        GameLoop.Current.Timers.Start(
            QuitPatience,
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

    /// <summary>Takes what the window reports about itself.</summary>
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

    /// <summary>A vote that fails must not keep the window open for ever.</summary>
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
