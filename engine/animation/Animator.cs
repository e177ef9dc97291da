namespace GameEngine;

/// <summary>Shows its object in one of several states; each of them is a clip.</summary>
public sealed class Animator : ClipPlayer
{
    /// <summary>Plays the state's clip from its start, even if it is the current state.</summary>
    public bool Play(string state) => Find(state) is { } clip ? Start(clip) : WarnMissing(state);
}
