using GameEngine;
using Ostrel.Core.Behaviours;

namespace Hotfix.Engine.Manager;

/// <param name="StartTime">The position in the clip, in seconds.</param>
public sealed record AudioViewContext(SoundSamples Clip, bool Loop, float Volume, float StartTime, Action<AudioView> OnPlayFinished);

/// <summary>Plays one clip of an <see cref="AudioGroup"/>. Refreshing the view starts the clip, and closing it stops the clip.</summary>
public sealed class AudioView : AudioObjectView
{
    [Component("/")]
    public AudioPlayer Player = null!;

    public int AudioId { get; set; }

    public float Volume
    {
        get => Player.Volume;
        set => Player.Volume = value;
    }

    protected override SceneObject CreateObject(Transform? parent) =>
        new SceneObject("AudioPlayer", parent).AddComponent<AudioPlayer>().Object;

    protected override Task<bool> OnRefresh(object? context = null)
    {
        if (context is not AudioViewContext audio)
            return Task.FromResult(false);
        Player.Source.StartTime = audio.StartTime;
        Player.Play(audio.Clip, audio.Loop, audio.Volume, () => audio.OnPlayFinished(this));
        return Task.FromResult(true);
    }

    protected override bool OnClose()
    {
        if (Player == null)
            return true;
        Player.Stop();
        (Player.Source.Clip, Player.Source.Loop, Volume) = (null, false, 1);
        return true;
    }
}
