namespace GameEngine;

/// <summary>What is being typed into.</summary>
internal interface IKeyReceiver
{
    SceneObject Object { get; }

    /// <summary>True when the key or letter is used up; the game does not see it then.</summary>
    bool OnKey(in InputEvent key);

    /// <summary>A press elsewhere, or another one takes the keys.</summary>
    void OnKeysLost();
}
