namespace GameEngine;

/// <summary>The component that has the keyboard focus.</summary>
internal interface IKeyReceiver
{
    SceneObject Object { get; }

    /// <summary>Returns true to consume the key or character, so that the game does not see it.</summary>
    bool OnKey(in InputEvent key);

    /// <summary>Called when the focus is lost to a press elsewhere or to another receiver.</summary>
    void OnKeysLost();
}
