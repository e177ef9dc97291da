using GameEngine;

namespace Tazu;

/// <summary>Raises an event for the back key, which on a keyboard is Escape.</summary>
public sealed class TazuInvoker : Component, IUpdated
{
    public event Action? OnBackPressed;

    /// <summary>Creates the component on an object that survives scene changes.</summary>
    public static TazuInvoker Create() => new SceneObject("TazuInvoker") { SurvivesSceneChanges = true }.AddComponent<TazuInvoker>();

    void IUpdated.Update()
    {
        if (GameLoop.Current.Input.WasKeyPressed(Key.Escape))
            OnBackPressed?.Invoke();
    }
}
