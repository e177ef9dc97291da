using GameEngine;

namespace Tazu;

/// <summary>Tells of the back key, which on a keyboard is Escape.</summary>
public sealed class TazuInvoker : Component, IUpdated
{
    public event Action? OnBackPressed;

    /// <summary>It lives as long as the game.</summary>
    public static TazuInvoker Create() => new SceneObject("TazuInvoker") { SurvivesSceneChanges = true }.AddComponent<TazuInvoker>();

    void IUpdated.Update()
    {
        if (GameLoop.Current.Input.WasKeyPressed(Key.Escape))
            OnBackPressed?.Invoke();
    }
}
