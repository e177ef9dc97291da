namespace GameEngine;

/// <summary>Plays clips on its object.</summary>
public sealed class Animation : ClipPlayer
{
    public bool IsPlaying => Current is { IsPlaying: true };

    /// <summary>The default clip, if there is one. True when it plays now.</summary>
    public bool Play() => Default is { } clip && Play(clip);

    /// <summary>Replaces the clip in progress; if that is this one, it goes on. True when it plays now.</summary>
    public bool Play(string name) => Find(name) is { } clip ? Play(clip) : Miss(name);

    /// <summary>As <see cref="Play(string)"/>, but changes over softly from the present pose.</summary>
    public bool CrossFade(string name) => Find(name) is { } clip ? clip.IsPlaying || Start(clip, fades: true) : Miss(name);

    /// <summary>Back to the start, also in mid-play.</summary>
    public void Rewind()
    {
        if (Current is { } clip)
            clip.Time = 0;
    }

    private bool Play(Clip clip) => clip.IsPlaying || Start(clip);
}
