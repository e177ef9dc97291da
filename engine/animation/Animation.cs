namespace GameEngine;

/// <summary>Plays clips on its object.</summary>
public sealed class Animation : ClipPlayer
{
    public bool IsPlaying => Current is { IsPlaying: true };

    /// <summary>Plays the default clip, if there is one. Returns whether it is playing.</summary>
    public bool Play() => Default is { } clip && Play(clip);

    /// <summary>Replaces the current clip, unless this one is already playing. Returns whether it is playing.</summary>
    public bool Play(string name) => Find(name) is { } clip ? Play(clip) : WarnMissing(name);

    /// <summary>Like <see cref="Play(string)"/>, but cross-fades from the current pose.</summary>
    public bool CrossFade(string name) => Find(name) is { } clip ? clip.IsPlaying || Start(clip, fades: true) : WarnMissing(name);

    /// <summary>Moves the current clip back to its start without stopping it.</summary>
    public void Rewind()
    {
        if (Current is { } clip)
            clip.Time = 0;
    }

    private bool Play(Clip clip) => clip.IsPlaying || Start(clip);
}
