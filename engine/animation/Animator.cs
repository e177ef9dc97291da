namespace GameEngine;

/// <summary>Shows its object in one of several states; each of them is a clip.</summary>
public sealed class Animator : ClipPlayer
{
    /// <summary>From its start, also when the object is in this state already.</summary>
    public bool Play(string state) => Find(state) is { } clip ? Start(clip) : Miss(state);
}
